#pragma once
#include "ui/builder/WindowBase.h"
#include "ui/controls/Binding.h"
#include "ui/items/InventoryItemWidget.h"
#include "ui/items/IShopDataProvider.h"

namespace Features::UniversalAccept {

/// Asks whether the player wants to buy an item from a trader, or to sell him one.
class BuyWindow : public UIBuilder::WindowBase {
public:
  using ItemInstance = Items::ItemInstance;

  /// The texts are already localized.
  struct SetupData {
    std::string Title = {};
    std::string ActionText = {};
    std::function<void(int count)> OnAccept = {};
    std::function<void()> OnCancel = {};
    ItemInstance Item;
    const Items::IItemDataProvider& ItemDataProvider;
    const Items::IShopDataProvider& ShopDataProvider;
    bool SellVariant = false;
  };

  /// A long press on the item, with the item's screen position. ItemLongClickEnd follows on release.
  Event<ItemInstance, Vector3> ItemLongClicked;
  Event<> ItemLongClickEnd;

  void Setup(const SetupData& setupData, Canvas& canvas);

  /// The count stays between one piece and the whole stack. It is shown in place of the price.
  void IncreaseCount() { ChangeCount(1); }
  void DecreaseCount() { ChangeCount(-1); }

  RECORD(_title, _inventoryItemWidgetTemplate, _itemRoot, _currencyIcon, _currencyCount, _acceptButton, _cancelButton,
         _actionText)

private:
  void CreateItem(const SetupData& setupData);
  void ChangeCount(int change);

  Handle<TextLabel> _title;
  const Items::Views::InventoryItemWidget* _inventoryItemWidgetTemplate = nullptr;
  Handle<RectTransform> _itemRoot;
  Handle<Image> _currencyIcon;
  Handle<TextLabel> _currencyCount;
  Handle<Button> _acceptButton;
  Handle<Button> _cancelButton;
  Handle<TextLabel> _actionText;

  int _currentCount = 1;
  int64_t _itemCount = 1;
  Subscriptions _subscriptions;
};

}  // namespace Features::UniversalAccept
