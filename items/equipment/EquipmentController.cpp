/*
 * Keeps one unit in step with an equipment inventory. The inventory's events lead to AddItem and
 * RemoveItem, which share _effects: for each slot it holds the visual and the stat modificators
 * that have to be undone when the item comes off. Items worn before construction raise no event
 * here, so RefreshStartItems has to apply them once the unit is spawned. Both paths end by raising
 * this object's own event and refreshing the looks.
 */
#include "items/equipment/EquipmentController.h"

namespace Features::Items::Controllers {

using Network::Shared::Configs::Items::Components::StatBuffComponent;
using Units::RuntimeStatId;
using Units::StatId;

namespace {

// Pairs each current value with the stat that limits it. A buff to the second one may also have to
// move the first.
constexpr std::pair<RuntimeStatId, StatId> FilledStats[] = {{RuntimeStatId::Health, StatId::HealthMax},
                                                            {RuntimeStatId::Mana, StatId::ManaMax}};

}  // namespace

EquipmentController::EquipmentController(const Units::UnitsService& unitsService,
                                         const Units::UnitLooksService& unitLooksService,
                                         Player::AttackController& attackController,
                                         EquipmentInventoryController& equipmentController, UnitId unitId)
    : _unitsService(unitsService),
      _unitLooksService(unitLooksService),
      _attackController(attackController),
      _equipmentController(equipmentController),
      _unitId(std::move(unitId)) {
  equipmentController.ItemAdded.Subscribe(_subscriptions, this, &EquipmentController::AddItem);
  equipmentController.ItemRemoved.Subscribe(_subscriptions, this, &EquipmentController::RemoveItem);
}

void EquipmentController::RefreshStartItems() {
  for (const ItemInstance& item : EquipmentInventory())
    AddItem(item, *item.Position().As<EquipmentInventoryPosition>());
  Units::UnitRuntimeStats& stats = _unitsService.GetRuntimeStats(_unitId);
  // Comes after the loop because each item may still raise a maximum; filling earlier would leave
  // the unit short of its final health or mana.
  for (auto [filled, maximum] : FilledStats) stats[filled].Set(stats[filled].MaxValue());
}

void EquipmentController::AddItem(const ItemInstance& item, const EquipmentInventoryPosition& position) {
  Units::UnitInstance unit = _unitsService.GetUnitInstance(_unitId);
  // Type and index together name the slot, so two items of the same type keep separate effects.
  Effect& effect = _effects[{position.EquipmentType, position.Index}];
  effect.View = _unitLooksService.AddItemVisual(unit.View, item);
  AddStatBuffs(item, unit, effect);
  _attackController.AddAttackOverrideFromItem(_unitId, item);
  ItemAddedEvent.Raise(position.EquipmentType, position.Index, item);
  RefreshLooks(unit);
}

void EquipmentController::AddStatBuffs(const ItemInstance& item, const Units::UnitInstance& unit,
                                       Effect& effect) const {
  for (const auto* buff : item.GetComponents<StatBuffComponent>()) {
    // Has to be read before the modificator is added, as MaxValue() includes the buff afterwards.
    // With health 80 of 100 and a buff of +20, before is 100 and the new maximum 120, so health
    // becomes 100 of 120. With -30 the difference counts as 0, and 80 is clamped to 70. A dead
    // unit gets the modificator but no health or mana.
    float before = unit.Stats[buff->StatId].Value();
    effect.Modificators.push_back(
        unit.Stats.AddModificator(buff->StatId, buff->ModificationType, buff->Amount.ToFloat()));
    for (auto [filled, maximum] : FilledStats) {
      if (maximum != buff->StatId || !unit.IsAlive()) continue;
      // A higher maximum raises the current value by as much; a lower one clamps it.
      Units::RuntimeStat& stat = unit.RuntimeStats[filled];
      stat.Set(stat.Value() + std::max(0.0f, stat.MaxValue() - before));
    }
  }
}

void EquipmentController::RemoveItem(const ItemInstance& item, const EquipmentInventoryPosition& position) {
  Units::UnitInstance unit = _unitsService.GetUnitInstance(_unitId);
  // Extracting also frees the slot's entry. If nothing was applied for the slot, the node is empty
  // and only the attack, the event and the looks are handled.
  if (auto worn = _effects.extract({position.EquipmentType, position.Index})) {
    const Effect& effect = worn.mapped();
    if (effect.View) _unitLooksService.RemoveItemVisual(unit.View, *effect.View);
    for (const auto& modificator : effect.Modificators) unit.Stats.RemoveModificator(modificator);
    // Runs once all modificators are gone, so the limit is final: 110 of 120 becomes 100 of 100,
    // while 80 of 120 stays 80.
    for (auto [filled, maximum] : FilledStats)
      if (Units::RuntimeStat& stat = unit.RuntimeStats[filled]; stat.Value() > stat.MaxValue())
        stat.Set(stat.MaxValue());
  }
  _attackController.ClearAttackOverrideFromItem(_unitId, item);
  ItemRemovedEvent.Raise(position.EquipmentType, position.Index, item);
  RefreshLooks(unit);
}

void EquipmentController::RefreshLooks(const Units::UnitInstance& unit) const {
  _unitLooksService.RefreshEquipmentVisual(unit.View, unit.Data, EquipmentInventory());
  _unitLooksService.RefreshSounds(unit.View, EquipmentInventory());
}

}  // namespace Features::Items::Controllers
