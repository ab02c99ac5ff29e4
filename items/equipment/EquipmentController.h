#pragma once
#include "shared/rules/inventory/EquipmentInventoryController.h"
#include "units/combat/AttackController.h"
#include "units/looks/IEquipmentController.h"
#include "units/looks/UnitLooksService.h"

namespace Features::Items::Controllers {

using Network::Shared::Configs::Items::Positions::EquipmentInventoryPosition;
using Units::UnitId;

/// Applies a unit's equipment: attaches the items to its model, adds their stat buffs and uses the weapon's attack. The
/// unit must stay spawned for this object's lifetime.
class EquipmentController : public IEquipmentController {
public:
  using EquipmentInventoryController = Backend::Shared::Services::Inventory::Controllers::EquipmentInventoryController;

  EquipmentController(const Units::UnitsService& unitsService, const Units::UnitLooksService& unitLooksService,
                      Player::AttackController& attackController, EquipmentInventoryController& equipmentController,
                      UnitId unitId);

  const std::vector<ItemInstance>& EquipmentInventory() const override { return _equipmentController.Items(); }

  /// Applies all equipment to a newly spawned unit, then fills its health and mana to the new maximums.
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
