#pragma once
#include "units/looks/IEquipmentController.h"
#include "units/registry/UnitsService.h"

namespace Features::Units {

using Items::Controllers::IEquipmentController;
using Network::Shared::Configs::Items::ItemInstance;

/// Chooses a unit's animator to suit the items it holds: a sword is animated differently from a bow or a staff.
class UnitAnimationController {
public:
  UnitAnimationController(const UnitsService& unitsService, IEquipmentController& equipmentController, UnitId unitId);

  /// Sets the model whose animator is controlled from now on.
  void SetView(UnitReferenceContainer& view);

  /// The animator for a unit that holds these items. A shield has priority over a weapon, a weapon over other items.
  static const Text& GetAnimatorPath(const UnitData& data, std::span<const ItemInstance> items);
  /// Null when the model keeps its own.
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

/// The same for a unit that is found by its id, each time it spawns.
class SpawnedUnitAnimatorController : public UnitAnimationController {
public:
  SpawnedUnitAnimatorController(UnitsService& unitsService, IEquipmentController& equipmentController,
                                const UnitId& unitId);

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::Units
