#include "units/looks/UnitAnimationController.h"

#include "shared/data/Components.h"

namespace Features::Units {

using Network::Shared::Configs::Items::Components::AttachComponent;
using Network::Shared::Configs::Items::Components::OverrideAnimatorComponent;
using Network::Shared::Configs::Items::Components::SlotAttachPoint;

namespace {

/// An item's priority in choosing its wearer's animator.
int RankOf(const ItemInstance& item) {
  const auto* attach = item.GetComponent<AttachComponent>();
  if (!attach) return 0;
  auto goesInto = [&](EquipmentType slot) {
    return std::ranges::find(attach->SlotAttachPoints, slot, &SlotAttachPoint::SlotType) !=
           attach->SlotAttachPoints.end();
  };
  if (goesInto(EquipmentType::Weapon)) return 2;
  return goesInto(EquipmentType::Shield) ? 3 : 1;
}

}  // namespace

UnitAnimationController::UnitAnimationController(const UnitsService& unitsService,
                                                 IEquipmentController& equipmentController, UnitId unitId)
    : _unitsService(unitsService), _equipmentController(equipmentController), _unitId(std::move(unitId)) {
  equipmentController.ItemAddedEvent.Subscribe(_subscriptions, this, &UnitAnimationController::OnEquipmentChanged);
  equipmentController.ItemRemovedEvent.Subscribe(_subscriptions, this, &UnitAnimationController::OnEquipmentChanged);
}

void UnitAnimationController::SetView(UnitReferenceContainer& view) {
  _view = view;
  const Animator* animator = view.AnimatorProxy().GetObject().Find<Animator>();
  _ownAnimator = animator ? animator->Controller() : nullptr;
  SetDefaultAnimator();
}

const Text& UnitAnimationController::GetAnimatorPath(const UnitData& data, std::span<const ItemInstance> items) {
  const OverrideAnimatorComponent* chosen = nullptr;
  int chosenRank = -1;
  for (const ItemInstance& item : items)
    if (const auto* component = item.GetComponent<OverrideAnimatorComponent>())
      if (int rank = RankOf(item); rank > chosenRank) {
        chosen = component;
        chosenRank = rank;
      }
  return chosen ? chosen->AnimatorPath : data.DefaultAnimatorPath;
}

const AnimatorController* UnitAnimationController::GetAnimator(const UnitData& data,
                                                               std::span<const ItemInstance> items) {
  const Text& path = GetAnimatorPath(data, items);
  return path.View().empty() ? nullptr : Assets::Load<AnimatorController>(path.View());
}

void UnitAnimationController::OnEquipmentChanged(EquipmentType, int, const ItemInstance& item) {
  if (item.GetComponent<OverrideAnimatorComponent>()) SetDefaultAnimator();
}

void UnitAnimationController::SetDefaultAnimator() {
  auto unit = _unitsService.TryGetUnit(_unitId);
  if (!_view || !unit) return;
  const AnimatorController* chosen = GetAnimator(unit->Data, _equipmentController.EquipmentInventory());
  _view->AnimatorProxy().SetAnimatorController(chosen ? chosen : _ownAnimator);
}

SpawnedUnitAnimatorController::SpawnedUnitAnimatorController(UnitsService& unitsService,
                                                             IEquipmentController& equipmentController,
                                                             const UnitId& unitId)
    : UnitAnimationController(unitsService, equipmentController, unitId) {
  auto onUnitSpawned = [this, &unitsService, unitId](const UnitId& spawned) {
    if (spawned == unitId) SetView(unitsService.GetUnitView(unitId));
  };
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, onUnitSpawned);
  if (unitsService.GetUnitSpawned(unitId)) onUnitSpawned(unitId);
}

}  // namespace Features::Units
