#pragma once
#include "engine/ui/layout/GridLayout.h"
#include "items/tiles/InventorySlotWidget.h"
#include "items/tiles/ItemTiles.h"
#include "shared/rules/inventory/GridInventoryController.h"

namespace Features::Items::Views {

/// A bag, or a page of a merchant's goods: a grid of cells with a tile of each item's size over them. It only mirrors
/// the inventory.
class GridInventoryView : public Component, public IItemsView {
public:
  struct SetupData {
    using GridInventoryController = Backend::Shared::Services::Inventory::Controllers::GridInventoryController;

    Vector2Int Size;
    GridInventoryController* Inventory;  // null: the grid stays empty
    const IItemDataProvider& ItemDataProvider;
  };
  void Setup(const SetupData& setupData);
  /// Whether so many columns and rows of cells lie within the rectangle that the template gives.
  bool HasRoomFor(Vector2Int size) const;

  void OnDragStart(Vector2Int cell, Vector2Int size) override;
  void OnDragComplete() override { _tiles.SetCatchPointers(true); }
  Vector3 GetHighlightPosition(const InventoryPosition& position, const ItemInstance& item) const override;
  Vector2 GetHighlightDeltaSize(const InventoryPosition& position, const ItemInstance& item) const override;

  RECORD(_inventorySlotWidgetTemplate, _inventoryItemsRoot, _gridLayout, _inventoryItemWidgetTemplate)

protected:
  /// Hook for subclasses that add something to an item's tile.
  virtual void SetupWidget([[maybe_unused]] const ItemInstance& item, [[maybe_unused]] InventoryItemWidget& tile) {}

  const InventorySlotWidget* _inventorySlotWidgetTemplate = nullptr;
  Handle<RectTransform> _inventoryItemsRoot;
  Handle<GridLayout> _gridLayout;
  const InventoryItemWidget* _inventoryItemWidgetTemplate = nullptr;

private:
  void MakeSlots();
  void CreateItem(const ItemInstance& item);
  void OnSlotPointerEnter(Vector2Int cell, int finger);
  /// Clamps the upper left cell of an item of this size so that the item lies inside the grid.
  Vector2Int Fit(Vector2Int cell, Vector2Int size) const;
  Vector2 GetCellsSizeDelta(Vector2Int size) const;
  Vector3 GetCenter(Vector2Int cell, Vector2Int size) const;

  Vector2Int _inventorySize{0};
  std::vector<Handle<InventorySlotWidget>> _slotsWidgets;  // column by column
  ItemTiles _tiles{*this};
  Vector2Int _dragOffset{0};   // the cell by which the dragged item is held
  Vector2Int _draggedSize{1};  // its size in cells
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
