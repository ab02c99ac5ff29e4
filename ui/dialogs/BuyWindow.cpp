/*
 * Presents one item for a trade: Setup binds the buttons, places the item's view and shows the
 * price for buying or selling. Long presses on the item are passed on as the window's own events.
 */
#include "ui/dialogs/BuyWindow.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::UniversalAccept {

DESCRIBE(BuyWindow)

void BuyWindow::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  _actionText->Text = setupData.ActionText;
  // The count is read at the click, so later changes reach the callback. The callback is copied
  // because setupData is only a reference.
  UIControls::BindClick(*_acceptButton, _subscriptions, [this, onAccept = setupData.OnAccept] {
    if (onAccept) onAccept(_currentCount);
  });
  UIControls::BindClick(*_cancelButton, _subscriptions, setupData.OnCancel);
  CreateItem(setupData);

  const Items::IShopDataProvider& shop = setupData.ShopDataProvider;
  auto [currency, amount] = setupData.SellVariant ? shop.GetSellPrice(setupData.Item) : shop.GetPrice(setupData.Item);
  _currencyIcon->Picture = currency;
  _currencyIcon->GetObject().SetActive(currency != nullptr);
  _currencyCount->Text = amount;
}

void BuyWindow::CreateItem(const SetupData& setupData) {
  auto& view = Instantiate(*_inventoryItemWidgetTemplate, _itemRoot->GetTransform());
  view.Setup(setupData.Item, setupData.ItemDataProvider);
  // A small item is shown larger than in the backpack, as far as its place allows and its picture stays sharp.
  constexpr float LargestScale = 2.4f;
  // The tightest limit wins: a place of 240 by 120 and a view of 80 by 80 give 3 and 1.5, so the
  // scale is 1.5.
  Vector2 room = _itemRoot->Size() / RectTransform::Of(view.GetObject()).Size();
  _itemRoot->GetTransform().SetLocalScale(Vector3{std::min({room.x, room.y, LargestScale})});
  view.LongClicked.Subscribe(_subscriptions, [this, &view, item = setupData.Item] {
    ItemLongClicked.Raise(item, view.GetTransform().Position());
  });
  view.LongClickEnded.Subscribe(_subscriptions, [this] { ItemLongClickEnd.Raise(); });
  _itemCount = setupData.Item.Count();
}

void BuyWindow::ChangeCount(int change) {
  // The sum is taken in 64 bits so it cannot overflow. An empty stack still gives 1.
  _currentCount = int(std::clamp<int64_t>(int64_t(_currentCount) + change, 1, std::max<int64_t>(_itemCount, 1)));
  _currencyCount->Text = fmt::format("{}", _currentCount);
}

}  // namespace Features::UniversalAccept
