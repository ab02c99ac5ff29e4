#include "ui/items/InventoryItemWidget.h"

#include "core/helpers/AMath.h"
#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(InventoryItemWidget)

void InventoryItemWidget::Setup(const ItemInstance& item, const IItemDataProvider& itemDataProvider) {
  using Network::Shared::Configs::Items::Components::InventoryComponent;
  _icon->Picture = itemDataProvider.GetItemIcon(item);
  _icon->GetObject().SetActive(bool(_icon->Picture));
  auto [base, highlight] = itemDataProvider.GetRarityColors(item);
  _rarityColorBase->Tint = base.WithAlpha(_rarityColorBase->Tint.A);
  _rarityColorHighlight->Tint = highlight.WithAlpha(_rarityColorHighlight->Tint.A);

  Vector2 cells{1};
  if (auto* room = item.GetComponent<InventoryComponent>()) cells = {room->InventorySize.x, room->InventorySize.y};
  Vector2 size = cells * _cellSize;
  RectTransform::Of(GetObject()).SetSize(size);
  _layoutElement->MinSize = _layoutElement->PreferredSize = size;
  UpdateCount(item.Count());
}

void InventoryItemWidget::UpdateCount(int64_t count) {
  _count->Text = Core::AMath::FormatToShort(count);
  _count->GetObject().SetActive(count > 1);
}

void InventoryItemWidget::OnPointerDown(const PointerEvent&) {
  _longClick.Stop();
  _longClick = TasksWhileActive().Run(WaitForLongClick());
}

void InventoryItemWidget::OnPointerUp(const PointerEvent&) {
  _longClick.Stop();
  if (std::exchange(_isLongClicked, false)) LongClickEnded.RaiseGuarded("end of a long press");
}

Task<> InventoryItemWidget::WaitForLongClick() {
  co_await RealDelay(_longClickTime);
  _isLongClicked = true;
  LongClicked.RaiseGuarded("long press");
}

}  // namespace Features::Items::Views
