/*
 * Lays out the goods of each merchant on pages and carries out purchases and sales. The
 * constructor builds the pages once from the configuration, and each displayed item gets an id
 * that leads back to its product. Buying and selling both rehearse the whole exchange on a
 * forecast of the inventory and touch the real one only if everything fits. The forecast has to
 * repeat the steps of the real exchange, or its answer would not hold for it.
 */
#include "shared/rules/meta/ShopService.h"

#include "core/container/Service.h"
#include "shared/rules/inventory/InventoryForecast.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Shop {

using Inventory::InventoryForecast;
using Inventory::Controllers::GridInventoryController;

namespace {

constexpr int32_t PageWidth = 6;
constexpr int32_t PageHeight = 10;

/// A product is shown as its first item, with an id made from its index in the shop.
Text GetMainItemId(size_t productIndex) { return Text(fmt::format("{}_0", productIndex)); }

}  // namespace

ShopService::ShopService(Inventory::ItemsService& itemsService, const ShopsConfig& shopsConfig,
                         SharedContext& sharedContext, Inventory::PlayerInventoryService& playerInventoryService,
                         OperationCallbacksQueue& operationCallbacksQueue)
    : Handles(sharedContext),
      ProductBought(operationCallbacksQueue),
      ItemSold(operationCallbacksQueue),
      NotEnoughCurrency(operationCallbacksQueue),
      _itemsService(itemsService),
      _playerInventoryService(playerInventoryService) {
  for (const ShopConfig& config : shopsConfig.Data) {
    auto [entry, isNew] = _shops.try_emplace(config.OwnerUnitId);
    // A unit can own only one shop, and a second one in the configuration makes the constructor
    // throw.
    if (!isNew) throw std::invalid_argument(fmt::format("unit {} has two shops", config.OwnerUnitId));
    Shop& shop = entry->second;
    // Only the address is kept, so the configuration must outlive this service.
    shop.Config = &config;
    for (size_t i = 0; i < config.Products.size(); i++) {
      const List<SoldItem>& items = config.Products[i].Items;
      // A product without items isn't shown but still uses up its index: if product 1 is empty,
      // product 2 keeps the id 2_0, which is what GetProduct expects.
      if (items.empty()) continue;
      auto data = std::make_shared<ItemInstanceData>(GetMainItemId(i), items[0].ItemType, nullptr, items[0].Count);
      LayOut(shop, itemsService.CreateItemInstance(std::move(data)), operationCallbacksQueue);
    }
  }
}

void ShopService::LayOut(Shop& shop, const ItemInstance& item, OperationCallbacksQueue& operationCallbacksQueue) {
  // There is one page per category. Looking at the first item is enough, because a page only
  // receives items of the category it was opened with.
  auto page = std::ranges::find_if(shop.InventoryControllers, [&](auto& existing) {
    return !existing->Items().empty() && existing->Items().front().Category() == item.Category();
  });
  if (page == shop.InventoryControllers.end()) {
    shop.InventoryControllers.push_back(std::make_unique<GridInventoryController>(
        _itemsService, shop.Grids.emplace_back(), operationCallbacksQueue, PageWidth, PageHeight));
    // Adding a page may move the vector's storage, so the iterator is taken anew.
    page = shop.InventoryControllers.end() - 1;
  }
  (*page)->AddToFreeSpace(item);
}

// Unlike the price and product queries, which throw for a unit without a shop, this one returns
// null.
const ShopService::Pages* ShopService::GetUnitShopInventories(const Text& unitId) const {
  auto shop = _shops.find(unitId);
  return shop == _shops.end() ? nullptr : &shop->second.InventoryControllers;
}

// The item must be one of those on display, since its id is what identifies the product.
const List<PriceItem>& ShopService::GetPrice(const Text& unitOwnerId, const ItemInstance& item) const {
  return GetProduct(unitOwnerId, item.ItemId()).Price;
}

// Rebuilds the display id of each product until one matches, so 3_0 finds the product at index 3.
// Products without items never match, which lets callers use the first item without a check.
const Product& ShopService::GetProduct(const Text& unitOwnerId, const Text& mainItemId) const {
  const List<Product>& products = _shops.at(unitOwnerId).Config->Products;
  for (size_t i = 0; i < products.size(); i++)
    if (!products[i].Items.empty() && GetMainItemId(i) == mainItemId) return products[i];
  throw std::out_of_range(fmt::format("merchant {} has no product {}", unitOwnerId, mainItemId));
}

void ShopService::Process(const BuyItemOperation& operation, DateTime) {
  const Product& product = GetProduct(operation.UnitOwnerId, operation.ProductMainItemId);
  if (!_playerInventoryService.CheckPayment(product.Price)) {
    NotEnoughCurrency.Enqueue();
    return;
  }
  // Checked before paying, so a refusal costs the player nothing.
  if (!HasRoomFor(product, operation.TargetSlot)) return _playerInventoryService.ItemTakeFailed.Enqueue();

  // Paying comes first, as in the forecast, because the goods may need the space that the price
  // frees.
  _playerInventoryService.Pay(product.Price);
  const SoldItem& main = product.Items[0];
  // Only the main item goes to the slot the player chose. The loop below lets the inventory place
  // the rest.
  _playerInventoryService.AddItemToSlot(_itemsService.CreateItemInstance(main.ItemType, main.Count),
                                        operation.TargetSlot);
  for (size_t i = 1; i < product.Items.size(); i++)
    _playerInventoryService.AddItemsOfTypeToPlayer(product.Items[i].ItemType, product.Items[i].Count);
  ProductBought.Enqueue(product.Id);
}

// Removes the price and then adds all items to the same forecast, so goods that would fit one by
// one but not together are refused.
bool ShopService::HasRoomFor(const Product& product, const InventoryPosition& targetSlot) {
  InventoryForecast forecast(_playerInventoryService, _itemsService);
  for (const PriceItem& price : product.Price) forecast.RemoveItemTypes(price.ItemType, price.Count);
  if (!forecast.TryAddToSlot(product.Items[0].ItemType, product.Items[0].Count, targetSlot)) return false;
  // Skipping the first item is valid because GetProduct returns no product with an empty list.
  return std::all_of(product.Items.begin() + 1, product.Items.end(),
                     [&](const SoldItem& item) { return forecast.TryAddItemsOfType(item.ItemType, item.Count); });
}

void ShopService::Process(const SellItemOperation& operation, DateTime) {
  std::optional<ItemInstance> item = _playerInventoryService.GetInventoryItem(operation.ItemId);
  auto* price = item ? item->GetComponent<SellPriceComponent>() : nullptr;
  // An item that the inventory doesn't have, or one without a sell price, can't be sold, and the
  // operation ends without a callback.
  if (!price) return;

  if (!HasRoomFor(*price, *item)) return _playerInventoryService.ItemTakeFailed.Enqueue();
  // A generated item is removed by its id; for any other, the first item of its type is removed.
  if (item->ItemTypeId().IsNone())
    _playerInventoryService.RemoveItemFromPlayer(operation.ItemId, 1);
  else
    _playerInventoryService.RemoveItemTypesFromPlayer(item->ItemTypeId(), 1);
  // One piece is sold per operation, whatever the size of the stack, and the price is paid once
  // for it.
  _playerInventoryService.AddItemsOfTypeToPlayer(price->ItemTypeId, price->Count);
  ItemSold.Enqueue(*item);
}

// Chooses between id and type in the same way as the sale itself. If the two differed, the
// forecast could free a place that the sale leaves occupied.
bool ShopService::HasRoomFor(const SellPriceComponent& price, const ItemInstance& soldItem) {
  InventoryForecast forecast(_playerInventoryService, _itemsService);
  if (soldItem.ItemTypeId().IsNone())
    forecast.RemoveItem(soldItem);
  else
    forecast.RemoveItemTypes(soldItem.ItemTypeId(), 1);
  return forecast.TryAddItemsOfType(price.ItemTypeId, price.Count);
}

}  // namespace Backend::Shared::Services::Shop

template struct Core::Service<Backend::Shared::Services::Shop::ShopService>;
