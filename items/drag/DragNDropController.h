#pragma once
#include "backend/IBackendService.h"
#include "core/frame/WorldUpdate.h"
#include "engine/ui/Canvas.h"
#include "items/drag/IDragPostprocessor.h"
#include "items/drag/IDragSubController.h"
#include "items/drag/SlotHighlight.h"
#include "items/ItemsService.h"
#include "ui/items/InventoryItemDragWidget.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Items::DragNDrop {

using Controllers::IInventory;
using Units::UnitId;

/// Drag and drop of items between inventories. The item follows the finger, a highlight shows where it would go and
/// whether it is accepted there, and the shared rules move it. A drag follows only the finger that began it. One that
/// is cancelled, by the system or because a view is unregistered or destroyed, moves nothing.
class DragNDropController {
public:
  DragNDropController(EngineWrappers::WorldUpdate& worldUpdate, const ResourcesService& resourcesService,
                      const ItemsService& itemsService, Network::IBackendService& backendService,
                      const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// Enables dragging from and to the view, which shows `inventory` of `unitOwner`. Throws if the view is already
  /// registered: to show another inventory, unregister it first.
  void RegisterInventory(IDragSubController& dragSubController, const IInventory& inventory, UnitId unitOwner);
  /// Cancels the running drag, so that every view gets its OnDragComplete.
  void UnregisterInventory(IDragSubController& dragSubController);

  /// Throws if one is already registered.
  void RegisterDragPostprocessor(IDragPostprocessor& postprocessor);
  void UnregisterDragPostprocessor() { _dragPostprocessor = nullptr; }

private:
  /// A view and what it shows.
  struct Side {
    IDragSubController* View;
    Handle<Component> Alive;  // the view as a handle, null once it is destroyed
    const IInventory* Inventory;
    UnitId Owner;
    std::unique_ptr<Subscriptions> Handlers;
  };
  /// Where the dragged item lies or would go.
  struct Place {
    const IInventory* Inventory = nullptr;
    UnitId Owner;
    InventoryPosition Position;
    IDragSubController* View = nullptr;
  };
  struct DragProgress {
    ItemInstance Item;
    int Finger = 0;
    Vector2 CursorOffset{0};
    Place Start;
    Place Target;
    Handle<Views::InventoryItemDragWidget> DragWidget;
    Handle<SlotHighlight> Highlight;
  };

  void OnDragStarted(const Side& side, const DragStart& start);
  bool IsDragging(int finger) const { return _dragProgress && _dragProgress->Finger == finger; }
  void Aim(Place target);
  void PlaceHighlight();
  void OnUpdate();
  void Complete();
  DragProgress End();
  static bool IsAcceptable(const DragProgress& drag);
  Task<> Move(DragProgress drag);

  const ResourcesService& _resourcesService;
  const ItemsService& _itemsService;
  Network::IBackendService& _backendService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  Handle<Canvas> _dragCanvas;
  std::vector<std::unique_ptr<Side>> _sides;
  std::optional<DragProgress> _dragProgress;
  IDragPostprocessor* _dragPostprocessor = nullptr;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Items::DragNDrop
