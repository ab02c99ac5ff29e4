/*
 * Turns shop callbacks into sink events for purchases and source events for sales. A purchase
 * arrives as a bare product id, so its price is searched for in the shops' configuration, while a
 * sold item carries its own price.
 */
#include "analytics/ShopAnalytics.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"

namespace Features::Analytics {

using namespace Network::Shared::Configs::Shops;

ShopAnalytics::ShopAnalytics(Backend::Shared::Services::Shop::ShopService& shopService, const ShopsConfig& shopsConfig,
                             Core::IAnalyticsService& analyticsService, const AnalyticsConfig& analyticsConfig)
    : _shopsConfig(shopsConfig), _reports(analyticsService, analyticsConfig) {
  shopService.ProductBought.Subscribe(_subscriptions, this, &ShopAnalytics::OnProductBought);
  shopService.ItemSold.Subscribe(_subscriptions, this, &ShopAnalytics::OnItemSold);
}

void ShopAnalytics::OnProductBought(const Text& productId) {
  for (const ShopConfig& shop : _shopsConfig.Data) {
    // A missing product is normal here, since most shops won't have it; only when no shop has it
    // does the method throw.
    const Product* product = Backend::Shared::Services::Find(shop.Products, &Product::Id, productId);
    if (!product) continue;
    // Each entry of the price becomes its own event, labelled with the product's first item, so a
    // product with a price needs at least one item.
    for (const PriceItem& price : product->Price)
      _reports.SendSink(price.ItemType, price.Count, SinkContext::MerchantPurchase, product->Items.front().ItemType);
    // Stops at the first shop with this id, so a product listed in two shops is reported once.
    return;
  }
  throw std::out_of_range(fmt::format("no shop sells {}", productId));
}

void ShopAnalytics::OnItemSold(const Network::Shared::Configs::Items::ItemInstance& item) {
  // An item without this component has no price to report, so its sale is passed over.
  if (auto* price = item.GetComponent<Network::Shared::Configs::Items::Components::SellPriceComponent>())
    _reports.SendSource(price->ItemTypeId, price->Count, SourceContext::MerchantSale);
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::ShopAnalytics>;
