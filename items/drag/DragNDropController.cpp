/*
 * Runs one drag at a time, with all its state in _dragProgress. Events of the registered views
 * start the drag and change its target, while OnUpdate moves the tile with the finger and decides
 * between cancelling and completing. Both ways pass through End, which clears the state and
 * informs the views. A completed drag goes on to Move, which may wait for the postprocessor's
 * answer before it sends the operation to the backend; no inventory is changed here directly.
 */
#include "items/drag/DragNDropController.h"

#include "core/container/Service.h"
#include "core/helpers/CanvasBuilder.h"
#include "engine/base/Random.h"
#include "engine/input/Fingers.h"
#include "engine/navigation/Navigation.h"
#include "engine/scene/Template.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Items::DragNDrop {

using Network::Shared::Configs::Items::Positions::DropPosition;

namespace {

constexpr Color ValidTarget{0x0c / 255.0f, 0x95 / 255.0f, 0x15 / 255.0f, 1};
constexpr Color InvalidTarget{0x95 / 255.0f, 0x15 / 255.0f, 0x0c / 255.0f, 1};

/// A point just in front of the hero, at a random angle so that items dropped in a row lie side by side.
Vector3 FindPlaceBefore(const Transform& hero) {
  constexpr float Distance = 0.9f, Spread = 50;
  Vector3 way = FromAxis(Up, Random::Range(-Spread, Spread)) * hero.Forward() * Distance;
  // The result is where the navigation trace from the hero ends, not simply the offset point.
  return Navigation::Trace(hero.Position(), hero.Position() + way).End;
}

}  // namespace

DragNDropController::DragNDropController(EngineWrappers::WorldUpdate& worldUpdate,
                                         const ResourcesService& resourcesService, const ItemsService& itemsService,
                                         Network::IBackendService& backendService,
                                         const Player::HeroUnitSelectionService& heroUnitSelectionService)
    : _resourcesService(resourcesService),
      _itemsService(itemsService),
      _backendService(backendService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _dragCanvas(CanvasBuilder::BuildDefaultCanvas(100)) {
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &DragNDropController::OnUpdate);
}

void DragNDropController::RegisterInventory(IDragSubController& dragSubController, const IInventory& inventory,
                                            UnitId unitOwner) {
  if (std::ranges::any_of(_sides, [&](auto& side) { return side->View == &dragSubController; }))
    throw std::logic_error("the view takes part in drags already");
  // The handlers below capture the Side by reference, so it lives on the heap, where growth of the
  // vector cannot move it. The view must also be a Component: otherwise Alive is null and OnUpdate
  // removes the side during the next drag.
  Side& side = *_sides.emplace_back(
      std::make_unique<Side>(Side{&dragSubController, dynamic_cast<Component*>(&dragSubController), &inventory,
                                  std::move(unitOwner), std::make_unique<Subscriptions>()}));
  dragSubController.PositionSelected.Subscribe(*side.Handlers,
                                               [this, &side](const InventoryPosition& position, int finger) {
                                                 if (IsDragging(finger))
                                                   Aim({side.Inventory, side.Owner, position, side.View});
                                               });
  dragSubController.PositionLeft.Subscribe(*side.Handlers, [this, &side](int finger) {
    // If another view has been selected in the meantime, its target stays. Otherwise the target
    // returns to the start, where letting go moves nothing.
    if (IsDragging(finger) && _dragProgress->Target.View == side.View) Aim(_dragProgress->Start);
  });
  dragSubController.DragItemStarted.Subscribe(*side.Handlers,
                                              [this, &side](const DragStart& start) { OnDragStarted(side, start); });
}

void DragNDropController::UnregisterInventory(IDragSubController& dragSubController) {
  // Ending comes before the erase, so that the leaving view is still told and no running drag
  // keeps a pointer to it. This cancels a drag between other views as well.
  if (_dragProgress) End();
  std::erase_if(_sides, [&](auto& side) { return side->View == &dragSubController; });
}

void DragNDropController::RegisterDragPostprocessor(IDragPostprocessor& postprocessor) {
  if (_dragPostprocessor) throw std::logic_error("multiple postprocessors not supported!");
  _dragPostprocessor = &postprocessor;
}

void DragNDropController::OnDragStarted(const Side& side, const DragStart& start) {
  if (_dragProgress) return Log::Info("drag already in progress!");
  _dragProgress = DragProgress();
  DragProgress& drag = *_dragProgress;
  drag.Item = start.Item;
  drag.Finger = start.Finger;
  drag.CursorOffset = start.CursorOffset;
  // With the target equal to the start, a finger lifted at once moves nothing.
  drag.Start = drag.Target = {side.Inventory, side.Owner, start.Position, side.View};

  Transform& canvas = _dragCanvas->GetTransform();
  drag.Highlight =
      Instantiate(_resourcesService.NeedResource<SlotHighlight>("Prefabs/UI/Widgets/SlotHighlight"), canvas);
  drag.DragWidget = Instantiate(
      _resourcesService.NeedResource<Views::InventoryItemDragWidget>("Prefabs/UI/Widgets/DragItemSlot"), canvas);
  drag.DragWidget->Setup(start.Item, _itemsService);
  // Only Aim sets the colour, so until the first target is chosen the highlight has that of its
  // prefab.
  PlaceHighlight();

  for (auto& each : _sides)
    if (each->Alive) each->View->OnDragStart(start.Cell, Views::CountCells(start.Item));
}

void DragNDropController::Aim(Place target) {
  _dragProgress->Target = std::move(target);
  PlaceHighlight();
  bool isAcceptable = IsAcceptable(*_dragProgress);
  _dragProgress->Highlight->SetColor(isAcceptable ? ValidTarget : InvalidTarget);
  // A refused place stays the target, and Complete checks it again on release.
  if (!isAcceptable) _dragProgress->Target.View->OnPositionRefused();
}

void DragNDropController::PlaceHighlight() {
  const DragProgress& drag = *_dragProgress;
  const Place& target = drag.Target;
  drag.Highlight->Place(target.View->GetHighlightPosition(target.Position, drag.Item),
                        target.View->GetHighlightDeltaSize(target.Position, drag.Item));
}

void DragNDropController::OnUpdate() {
  if (!_dragProgress) return;
  // This has to be found out before the erase below, which removes the very sides that show which
  // views are gone.
  bool isViewGone = std::ranges::any_of(_sides, [this](auto& side) {
    return !side->Alive && (_dragProgress->Start.View == side->View || _dragProgress->Target.View == side->View);
  });
  std::erase_if(_sides, [](auto& side) { return !side->Alive; });
  auto finger = std::ranges::find(Fingers::Now(), _dragProgress->Finger, &Finger::Id);
  // A finger that is no longer listed counts as cancelled, so the item stays where it was.
  if (isViewGone || finger == Fingers::Now().end() || finger->Phase == FingerPhase::Cancelled) {
    End();
  } else if (finger->Phase == FingerPhase::Up) {
    Complete();
  } else {
    // The offset keeps the tile from jumping to the finger: with the finger at (400, 300) and an
    // offset of (30, -10), its middle lies at (430, 290).
    _dragProgress->DragWidget->GetTransform().SetPosition(Vector3(finger->Position + _dragProgress->CursorOffset, 0));
  }
}

DragNDropController::DragProgress DragNDropController::End() {
  // The state is emptied before the views are called, so an event that one raises in
  // OnDragComplete finds no drag running.
  DragProgress drag = *std::exchange(_dragProgress, std::nullopt);
  if (drag.DragWidget) drag.DragWidget->GetObject().Destroy();
  if (drag.Highlight) drag.Highlight->GetObject().Destroy();
  for (auto& side : _sides)
    if (side->Alive) side->View->OnDragComplete();
  return drag;
}

void DragNDropController::Complete() {
  DragProgress drag = End();
  // The same position in another inventory still counts as a move; only a return to the very start
  // does not.
  bool hasMoved = drag.Target.Inventory != drag.Start.Inventory || drag.Target.Position != drag.Start.Position;
  if (hasMoved && IsAcceptable(drag)) _tasks.Run(Move(std::move(drag)));
}

bool DragNDropController::IsAcceptable(const DragProgress& drag) {
  const auto& [start, target] = std::tie(drag.Start, drag.Target);
  // A place that is not occupied is enough. Otherwise the item must swap or stack.
  if (!target.Inventory->CheckOccupied(*start.Inventory, target.Position, drag.Item)) return true;
  std::optional<ItemInstance> other = target.Inventory->SwapAvailable(target.Position, drag.Item);
  // A swap has to suit both ends: for a sword dragged onto a shield, the target must let the sword
  // replace the shield, and the start must take the shield in the sword's place.
  return (other && start.Inventory->SwapAvailable(start.Position, *other)) ||
         target.Inventory->StackAvailable(target.Position, drag.Item);
}

// Takes the drag by value because the coroutine can be suspended at the question, long after
// _dragProgress was cleared or reused.
Task<> DragNDropController::Move(DragProgress drag) {
  if (_dragPostprocessor) {
    auto answer = _dragPostprocessor->GetDragAccepted(*drag.Start.Inventory, *drag.Target.Inventory,
                                                      drag.Target.Position, drag.Item);
    bool isAccepted = co_await answer;
    if (!isAccepted) co_return;
  }
  if (drag.Target.Position.As<DropPosition>()) {
    // The hero is looked up after the answer, so the item lands in front of where he stands by
    // then. Without a hero the drop is given up.
    auto hero = _heroUnitSelectionService.Hero();
    if (!hero) co_return;
    drag.Target.Position = DropPosition{Network::AsNetworkVector(FindPlaceBefore(hero->View.GetTransform())), {}};
  }
  // The operation names the item by position and owner, so the inventory pointers are not needed
  // after the wait.
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::DragItemOperation{
      drag.Start.Position, drag.Target.Position, drag.Start.Owner, drag.Target.Owner});
}

}  // namespace Features::Items::DragNDrop

template struct Core::Service<Features::Items::DragNDrop::DragNDropController>;
