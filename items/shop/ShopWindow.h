#pragma once
#include "items/bag/InventoryContent.h"
#include "items/shop/ShopGridInventoryView.h"
#include "ui/builder/WindowBase.h"
#include "ui/controls/TabGroupWidget.h"

namespace Features::Items::Views {

/// A merchant's goods, page by page, beside the hero's belongings. What the hero wears takes the place of the goods
/// when the player wants to see it.
class ShopWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    std::string Title;
    std::string Hint;  // how one sells
    std::function<void()> OnClose;
    std::vector<GridInventoryView::SetupData> Pages;  // one for each tab
    InventoryContent::SetupData Content;
    const IShopDataProvider& ShopDataProvider;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  const std::vector<Handle<ShopGridInventoryView>>& ShopGrids() const { return _gridInventoryViews; }
  InventoryContent& Content() { return *_inventoryContent; }

  RECORD(_title, _hint, _gridInventoryViews, _inventoryContent, _closeButton, _tabGroupWidget, _inventorySwitch)

private:
  Handle<TextLabel> _title;
  Handle<TextLabel> _hint;
  std::vector<Handle<ShopGridInventoryView>> _gridInventoryViews;  // one for each tab
  Handle<InventoryContent> _inventoryContent;
  Handle<Button> _closeButton;
  Handle<UIControls::TabGroupWidget> _tabGroupWidget;   // the pages
  Handle<UIControls::TabGroupWidget> _inventorySwitch;  // the merchant's goods, or what the hero wears
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
