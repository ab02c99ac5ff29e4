#pragma once
#include "engine/animation/Animator.h"
#include "items/tiles/InventorySlotWidget.h"
#include "items/tiles/ItemTiles.h"
#include "shared/rules/inventory/BeltInventoryController.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Items::Views {

/// The belt at the lower edge of the screen, with the items needed in a fight. One tap uses an item.
class BeltWidget : public UIBuilder::WidgetBase, public IItemsView {
public:
  struct SetupData {
    Backend::Shared::Services::Inventory::Controllers::BeltInventoryController& Inventory;
    const IItemDataProvider& ItemDataProvider;
  };
  void Setup(const SetupData& setupData);
  /// Whether so many slots lie within the rectangle that the template gives.
  bool HasRoomFor(int slots) const;

  /// Large at the lower edge of the screen in play, small at its place in a window.
  void SetBig(bool isBig);

  void OnDragStart(Vector2Int, Vector2Int) override { _tiles.SetCatchPointers(false); }
  void OnDragComplete() override { _tiles.SetCatchPointers(true); }
  Vector3 GetHighlightPosition(const InventoryPosition& position, const ItemInstance& item) const override;
  Vector2 GetHighlightDeltaSize(const InventoryPosition& position, const ItemInstance& item) const override;

  RECORD(_slotWidgetsRoot, _itemWidgetsRoot, _inventoryItemWidgetTemplate, _inventorySlotWidgetTemplate, _slotSize,
         _edge, _animator)

private:
  void CreateItem(const ItemInstance& item);
  InventorySlotWidget& FindSlot(const InventoryPosition& position) const;

  Handle<RectTransform> _slotWidgetsRoot;
  Handle<RectTransform> _itemWidgetsRoot;
  const InventoryItemWidget* _inventoryItemWidgetTemplate = nullptr;
  const InventorySlotWidget* _inventorySlotWidgetTemplate = nullptr;
  float _slotSize = 84;
  Handle<RectTransform> _edge;
  Handle<Animator> _animator;

  std::vector<Handle<InventorySlotWidget>> _slotsWidgets;
  ItemTiles _tiles{*this};
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
