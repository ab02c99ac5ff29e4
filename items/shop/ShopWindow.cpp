/*
 * Fills the merchant window from its setup data, matching grids to pages by index.
 */
#include "items/shop/ShopWindow.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Items::Views {

DESCRIBE(ShopWindow)

void ShopWindow::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  _hint->Text = setupData.Hint;
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  for (size_t i = 0; i < _gridInventoryViews.size(); i++) {
    _gridInventoryViews[i]->SetupShopSource(setupData.ShopDataProvider);
    // There must be a page for every grid: at() throws std::out_of_range when Pages is shorter,
    // while surplus pages are ignored.
    _gridInventoryViews[i]->Setup(setupData.Pages.at(i));
  }
  _inventoryContent->Setup(setupData.Content);
  _tabGroupWidget->RefreshSelection();
  _inventorySwitch->RefreshSelection();
}

}  // namespace Features::Items::Views
