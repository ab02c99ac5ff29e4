/*
 * Creates one slot for each belt position, lays item tiles over the slots and then follows the
 * inventory's events. Slots and tiles hang under separate roots, so a tile finds its place by
 * copying the position of its slot. Setup has to run first, because the item and highlight methods
 * look slots up by index.
 */
#include "items/bag/BeltWidget.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/LineLayout.h"

namespace Features::Items::Views {

DESCRIBE(BeltWidget)

using Network::Shared::Configs::Items::Positions::BeltInventoryPosition;

void BeltWidget::Setup(const SetupData& setupData) {
  for (int i = 0; i < setupData.Inventory.Size(); i++) {
    InventorySlotWidget& slot = Instantiate(*_inventorySlotWidgetTemplate, _slotWidgetsRoot->GetTransform());
    slot.GetObject().SetName(fmt::format("Belt{}", i));
    slot.RectTransform().SetSize(Vector2(_slotSize));
    // The index is captured by value and doubles as the belt position, so the order of the slot
    // list must match the inventory's positions.
    slot.PointerEnter.Subscribe(_subscriptions,
                                [this, i](int finger) { PositionSelected.Raise(BeltInventoryPosition{i}, finger); });
    _slotsWidgets.emplace_back(slot);
  }
  // The layout is computed at once because CreateItem below reads slot positions; without this the
  // first tiles could be placed by outdated ones.
  Layout::RebuildNow(*_slotWidgetsRoot);

  _tiles.Setup(*_inventoryItemWidgetTemplate, setupData.ItemDataProvider);
  for (const ItemInstance& item : setupData.Inventory.Items()) CreateItem(item);
  setupData.Inventory.ItemAdded.Subscribe(
      _subscriptions, [this](const ItemInstance& item, const BeltInventoryPosition&) { CreateItem(item); });
  setupData.Inventory.ItemRemoved.Subscribe(
      _subscriptions, [this](const ItemInstance&, const BeltInventoryPosition& position) { _tiles.Remove(position); });
  setupData.Inventory.ItemCountUpdated.Subscribe(_subscriptions, &_tiles, &ItemTiles::UpdateCount);
}

bool BeltWidget::HasRoomFor(int slots) const {
  float spacing = _slotWidgetsRoot->GetObject().Get<RowLayout>().Spacing;
  // A row of n slots has n - 1 gaps, hence the one spacing taken off. With slots of 84 and a
  // spacing of 6, five slots need 5 * 90 - 6 = 444.
  return float(slots) * (_slotSize + spacing) - spacing <= _slotWidgetsRoot->Size().x;
}

void BeltWidget::SetBig(bool isBig) {
  // Windows are centred whatever the screen's height, so the small belt is anchored to the centre too.
  Vector2 anchor(0.5f, isBig ? 0 : 0.5f);
  _edge->SetAnchors(anchor, anchor);
  // From the centre, half the reference height down is the lower edge of a reference-sized area:
  // for a height of 1080 the offset would be -540.
  _edge->SetAnchoredPosition({0, isBig ? 0 : -Canvas::ReferenceSize.y / 2});
  _animator->Set(AnimatorController::IdOf("Big"), isBig);
}

void BeltWidget::CreateItem(const ItemInstance& item) {
  InventoryItemWidget& tile = _tiles.Add(item, _itemWidgetsRoot->GetTransform());
  tile.GetTransform().SetPosition(FindSlot(item.Position()).GetTransform().Position());
}

InventorySlotWidget& BeltWidget::FindSlot(const InventoryPosition& position) const {
  // The position must be a belt position within the slots made by Setup; at() throws for an index
  // outside them.
  return *_slotsWidgets.at(size_t(position.As<BeltInventoryPosition>()->Position));
}

Vector3 BeltWidget::GetHighlightPosition(const InventoryPosition& position, const ItemInstance&) const {
  return FindSlot(position).GetTransform().Position();
}

Vector2 BeltWidget::GetHighlightDeltaSize(const InventoryPosition& position, const ItemInstance&) const {
  // The highlight is 8 units smaller than the slot on each axis, so a slot shown at 84 by 84 gets
  // 76 by 76.
  return FindSlot(position).ShownSize() - 8.0f;
}

}  // namespace Features::Items::Views
