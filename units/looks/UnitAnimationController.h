#pragma once
#include "units/looks/IEquipmentController.h"
#include "units/registry/UnitsService.h"

namespace Features::Units {

using Items::Controllers::IEquipmentController;
using Network::Shared::Configs::Items::ItemInstance;

/// Lets a unit move as suits what it holds: a sword swings otherwise than a bow or a staff.
class UnitAnimationController {
public:
  UnitAnimationController(const UnitsService& unitsService, IEquipmentController& equipmentController, UnitId unitId);

  /// From now on this model moves accordingly.
  void SetView(UnitReferenceContainer& view);

  /// The animator for a unit that holds these items. A shield decides before a weapon, a weapon before other things.
  static const Text& GetAnimatorPath(const UnitData& data, std::span<const ItemInstance> items);
  /// None when the model keeps its own.
  static const AnimatorController* GetAnimator(const UnitData& data, std::span<const ItemInstance> items);

private:
  void OnEquipmentChanged(EquipmentType type, int index, const ItemInstance& item);
  void SetDefaultAnimator();

  const UnitsService& _unitsService;
  const IEquipmentController& _equipmentController;
  UnitId _unitId;
  Handle<UnitReferenceContainer> _view;
  const AnimatorController* _ownAnimator = nullptr;  // what the model came with
  Subscriptions _subscriptions;
};

/// The same for a unit that is found by its id, whenever it comes to the field.
class SpawnedUnitAnimatorController : public UnitAnimationController {
public:
  SpawnedUnitAnimatorController(UnitsService& unitsService, IEquipmentController& equipmentController,
                                const UnitId& unitId);

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::Units
