/*
 * Opens a merchant's window and turns drags into or out of the goods into trades. The constructor
 * ties OpenUnitShop to the hero's Shop feature, and ShowWindow sorts the goods into tabs and
 * registers their grids for dragging and item details. While the window is open, this service is
 * also the drag postprocessor: GetDragAccepted gets the player's answer from Ask, then sends a buy
 * or sell operation. The steps share _currentInventoryOwnerId, which has to be set before the
 * window is shown, because GetPrice and the buy operation read it.
 */
#include "items/shop/UnitShopService.h"

#include "core/container/Service.h"
#include "core/helpers/AMath.h"
#include "engine/base/AtEnd.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "ui/builder/WindowGuard.h"
#include "ui/dialogs/BuyWindow.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Items::Shop {

using Core::WindowType;
using Info::InfoLayout;
using UIBuilder::WidgetGroup;
using UniversalAccept::BuyWindow;

namespace {

/// What the tabs of the window show.
constexpr std::array Categories{"Potion", "Material", "Other"};

// Picks the first page that holds at least one item of the category, or null when there is none.
// Other items on the page don't matter, so a page with both a Potion and a Material is found for
// both tabs.
Backend::Shared::Services::Inventory::Controllers::GridInventoryController* FindPage(
    const Backend::Shared::Services::Shop::ShopService::Pages& pages, const char* category) {
  for (const auto& page : pages)
    if (std::ranges::any_of(page->Items(), [&](const ItemInstance& item) { return item.Category() == category; }))
      return page.get();
  return nullptr;
}

/// Adapts BuyWindow to IItemInfoProvider, which it cannot implement itself: its folder is in a lower layer.
class AskedItem : public Info::IItemInfoProvider {
public:
  // The handlers capture this object's address, so it has to stay in place while the window can
  // raise the events. Ask keeps it in a local variable for that reason.
  explicit AskedItem(BuyWindow& window) {
    window.ItemLongClicked.Subscribe(
        _subscriptions, [this](const ItemInstance& item, Vector3 position) { ItemLongClicked.Raise(item, position); });
    window.ItemLongClickEnd.Subscribe(_subscriptions, [this] { ItemLongClickEnd.Raise(); });
  }

private:
  Subscriptions _subscriptions;
};

}  // namespace

// Beyond storing its services, the constructor makes the owner of every configured shop a unit the
// hero can interact with, and plays the same coin sound for a purchase and a sale.
UnitShopService::UnitShopService(const ShopsConfig& shopsConfig, UIBuilder::UIBuilderService& uiBuilderService,
                                 const ItemsService& itemsService,
                                 Controllers::InventoryContentController& inventoryContentController,
                                 DragNDrop::DragNDropController& dragNDropController,
                                 Info::ItemInfoController& itemInfoController, Network::IBackendService& backendService,
                                 ShopService& shopService, const Units::UnitsService& unitsService,
                                 Player::InteractionController& interactionController,
                                 const LocalizationService& localizationService, Player::HeroFeatures& heroFeatures)
    : _shopsConfig(shopsConfig),
      _uiBuilderService(uiBuilderService),
      _itemsService(itemsService),
      _inventoryContentController(inventoryContentController),
      _dragNDropController(dragNDropController),
      _itemInfoController(itemInfoController),
      _backendService(backendService),
      _shopService(shopService),
      _unitsService(unitsService),
      _localizationService(localizationService) {
  shopService.NotEnoughCurrency.Subscribe(_subscriptions, [] { Log::Warn("not enough currency!"); });
  auto jingle = [] { Sounds::PlayInterfaceSound("Sounds/Coins"); };
  shopService.ProductBought.Subscribe(_subscriptions, [jingle](const Text&) { jingle(); });
  shopService.ItemSold.Subscribe(_subscriptions, [jingle](const ItemInstance&) { jingle(); });
  for (const auto& shop : shopsConfig.Data) interactionController.RegisterUnitInteraction(shop.OwnerUnitId);
  // The handler passes on the result of OpenUnitShop, so a unit without goods reports false here
  // too.
  heroFeatures.Add(Player::HeroFeatures::WithUnit::Shop, [this](const Text& unitId) { return OpenUnitShop(unitId); });
}

// A unit with no pages gets false before anything changes: no window is shown, ShopClosed is not
// raised and the previous owner id stays.
Task<bool> UnitShopService::OpenUnitShop(Units::UnitId ownerUnitId) {
  const ShopService::Pages* pages = _shopService.GetUnitShopInventories(ownerUnitId);
  if (!pages || pages->empty()) co_return false;
  // Set before ShowWindow, since the price tags call GetPrice while the grids are being filled,
  // and GetPrice looks prices up by this id.
  _currentInventoryOwnerId = ownerUnitId;
  auto trade = ShowWindow(ownerUnitId, pages);
  co_await trade;
  ShopClosed.Raise();
  co_return true;
}

// The coroutine's frame owns everything the open window needs, such as the seller controllers and
// the guard, and keeps it until the window has closed.
Task<> UnitShopService::ShowWindow(Units::UnitId ownerUnitId, const ShopService::Pages* pages) {
  // The first page sets the size for every tab, including those without a page. The caller has
  // already ruled out an empty list.
  const Vector2Int size(pages->front()->SizeX(), pages->front()->SizeY());
  std::vector<Views::GridInventoryView::SetupData> tabs;
  // Filled completely before any element is registered below, because a growing vector would move
  // its elements and invalidate references to them.
  std::vector<Controllers::SellerInventoryController> sellers;
  for (const char* category : Categories) {
    auto* page = FindPage(*pages, category);
    // A category without goods still gets a tab with a null page, so that the tabs stay aligned
    // with Categories and with the grids of the window. Its seller then refuses every item.
    tabs.push_back({size, page, _itemsService});
    sellers.emplace_back(page != nullptr);
  }
  UIBuilder::WindowGuard guard(_uiBuilderService);
  Views::ShopWindow::SetupData setupData{
      .Title = _localizationService.Localize(_unitsService.GetInfo(ownerUnitId).NameLocalizationKey),
      .Hint = _localizationService.Localize("shop.hint"),
      .OnClose = guard.CloseCallback(),
      .Pages = std::move(tabs),
      .Content = _inventoryContentController.GetInventoryContentSetupData(),
      .ShopDataProvider = *this};
  auto& window = guard.Show<Views::ShopWindow>("ShopWindow", setupData, 1,
                                               {.FullScreen = true,
                                                .Hides = {WidgetGroup::ActionSlots, WidgetGroup::Mercenaries},
                                                .Shows = {WidgetGroup::Currencies},
                                                .Reports = WindowType::MerchantShop});

  _inventoryContentController.RegisterInventoryContentViews(window.Content(), InfoLayout::LeftFullHD);
  // Grid i, seller i and category i belong together. The window needs at least as many grids as
  // there are categories, or at() throws.
  for (size_t i = 0; i < sellers.size(); i++) {
    _dragNDropController.RegisterInventory(*window.ShopGrids().at(i), sellers[i], ownerUnitId);
    _itemInfoController.RegisterInventory(*window.ShopGrids()[i], InfoLayout::LeftFullHD);
  }
  _dragNDropController.RegisterDragPostprocessor(*this);
  // Declared after the sellers and the guard, so it runs before they are destroyed, and the
  // registrations end while the controllers still exist. The postprocessor is removed before the
  // check of the handle, since that step doesn't need the window.
  AtEnd unregister([this, shown = Handle(window)] {
    _dragNDropController.UnregisterDragPostprocessor();
    if (!shown) return;  // destroyed with its scene
    for (const auto& grid : shown->ShopGrids()) {
      _dragNDropController.UnregisterInventory(*grid);
      _itemInfoController.UnregisterInventory(*grid);
    }
    _inventoryContentController.UnregisterInventoryContentViews(shown->Content());
  });
  co_await guard.WaitForClose();
}

// Looks the product up with the merchant visited last, so the result is only meaningful for goods
// of that merchant. An item without a price gives a default Price.
IShopDataProvider::Price UnitShopService::GetPrice(const ItemInstance& item) const {
  const auto& price = _shopService.GetPrice(_currentInventoryOwnerId, item);
  if (price.empty()) return {};
  return {_itemsService.GetItemIcon(price[0].ItemType), Core::AMath::FormatToShort(price[0].Count)};
}

// Reads the price from the item itself, so it doesn't depend on the merchant. The item's own count
// plays no part: a stack of 5 with a component Count of 3 formats 3, not 15.
IShopDataProvider::Price UnitShopService::GetSellPrice(const ItemInstance& item) const {
  using Network::Shared::Configs::Items::Components::SellPriceComponent;
  const auto* price = item.GetComponent<SellPriceComponent>();
  if (!price) return {};
  return {_itemsService.GetItemIcon(price->ItemTypeId), Core::AMath::FormatToShort(price->Count)};
}

// Lets drags that don't touch the merchant's goods pass with true. For a trade it returns false
// whatever the player answers. The item and the position are taken by value because they are used
// after the wait, while the two inventory references are read only before it.
Task<bool> UnitShopService::GetDragAccepted(const Controllers::IInventory& source,
                                            const Controllers::IInventory& target,
                                            DragNDrop::InventoryPosition position, ItemInstance item) {
  using Controllers::SellerInventoryController;
  // The target is checked first: a merchant page as target means a sale, and a merchant page as
  // source alone means a purchase.
  bool isSale = dynamic_cast<const SellerInventoryController*>(&target);
  if (!isSale && !dynamic_cast<const SellerInventoryController*>(&source)) co_return true;
  auto answer = Ask(item, isSale);
  bool isAgreed = co_await answer;
  using namespace Backend::Shared::Operations;
  // A sale needs only the item's id. A purchase also names the merchant and the cell where the
  // item was dropped.
  if (isAgreed && isSale)
    _backendService.ProcessSharedOperation(SellItemOperation{item.ItemId()});
  else if (isAgreed)
    _backendService.ProcessSharedOperation(BuyItemOperation{item.ItemId(), _currentInventoryOwnerId, position});
  co_return false;  // the operation moves the item, not the drag
}

// The answer starts as false and only OnAccept changes it, so closing the dialog in another way
// counts as a refusal.
Task<bool> UnitShopService::Ask(ItemInstance item, bool isSale) {
  bool isAgreed = false;
  UIBuilder::WindowGuard guard(_uiBuilderService);
  BuyWindow::SetupData question{
      .Title = _localizationService.Localize(isSale ? _shopsConfig.SellItemTitleLocalizationKey
                                                    : _shopsConfig.BuyItemTitleLocalizationKey),
      .ActionText = _localizationService.Localize(isSale ? _shopsConfig.SellItemLocalizationKey
                                                         : _shopsConfig.BuyItemLocalizationKey),
      .OnAccept =
          [&isAgreed, close = guard.CloseCallback()](int) {
            // Set before close(), so the answer is already there when closing lets the waiting
            // coroutine continue. The captured reference stays valid because the frame lives until
            // the wait is over.
            isAgreed = true;
            close();
          },
      .OnCancel = guard.CloseCallback(),
      .Item = item,
      .ItemDataProvider = _itemsService,
      .ShopDataProvider = *this,
      .SellVariant = isSale};
  auto& window = guard.ShowModal<BuyWindow>(
      "BuySellWindow", question, 2,
      {.Hides = {WidgetGroup::Belt}, .Reports = isSale ? WindowType::SellWindow : WindowType::BuyWindow});
  AskedItem asked(window);
  _itemInfoController.RegisterInventory(asked, InfoLayout::ScreenCenter);
  // Declared after the adapter, so it unregisters the adapter before that is destroyed.
  AtEnd unregister([this, &asked] { _itemInfoController.UnregisterInventory(asked); });
  co_await guard.WaitForClose();
  co_return isAgreed;
}

}  // namespace Features::Items::Shop

template struct Core::Service<Features::Items::Shop::UnitShopService>;
