#pragma once
#include "shared/rules/inventory/EquipmentInventoryController.h"
#include "units/combat/AttackController.h"
#include "units/looks/IEquipmentController.h"
#include "units/looks/UnitLooksService.h"

namespace Features::Items::Controllers {

using Network::Shared::Configs::Items::Positions::EquipmentInventoryPosition;
using Units::UnitId;

/// Lets a unit show and use what it wears: the items hang on its model, its stats count them, and it strikes as suits
/// its weapon. The unit must be on the field for as long as this lives.
class EquipmentController : public IEquipmentController {
public:
  using EquipmentInventoryController = Backend::Shared::Services::Inventory::Controllers::EquipmentInventoryController;

  EquipmentController(const Units::UnitsService& unitsService, const Units::UnitLooksService& unitLooksService,
                      Player::AttackController& attackController, EquipmentInventoryController& equipmentController,
                      UnitId unitId);

  const std::vector<ItemInstance>& EquipmentInventory() const override { return _equipmentController.Items(); }

  /// Dresses a unit that has just come to the field, and heals it: it begins with all that its things give.
  void RefreshStartItems();

private:
  /// What an item does for the unit while it is worn.
  struct Effect {
    Handle<Views::ItemView> View;
    std::vector<Units::AddedStatModificator<Units::StatId>> Modificators;
  };

  void AddItem(const ItemInstance& item, const EquipmentInventoryPosition& position);
  void RemoveItem(const ItemInstance& item, const EquipmentInventoryPosition& position);
  void AddStatBuffs(const ItemInstance& item, const Units::UnitInstance& unit, Effect& effect) const;
  void RefreshLooks(const Units::UnitInstance& unit) const;

  const Units::UnitsService& _unitsService;
  const Units::UnitLooksService& _unitLooksService;
  Player::AttackController& _attackController;
  EquipmentInventoryController& _equipmentController;
  const UnitId _unitId;
  std::map<std::pair<EquipmentType, int>, Effect> _effects;  // by slot
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Controllers
