/*
 * Listens to the shop for as long as the object lives, and keeps what it needs to price a product
 * by its id.
 */
#pragma once
#include "analytics/ResourceReports.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/meta/ShopService.h"

namespace Features::Analytics {

/// Reports purchases and sales.
class ShopAnalytics {
public:
  using ShopsConfig = Network::Shared::Configs::Shops::ShopsConfig;

  ShopAnalytics(Backend::Shared::Services::Shop::ShopService& shopService, const ShopsConfig& shopsConfig,
                Core::IAnalyticsService& analyticsService, const AnalyticsConfig& analyticsConfig);

private:
  void OnProductBought(const Text& productId);
  void OnItemSold(const Network::Shared::Configs::Items::ItemInstance& item);

  // Kept because a purchase callback brings only the product id.
  const ShopsConfig& _shopsConfig;
  ResourceReports _reports;
  // Declared last so that it is destroyed first, before the references its handlers use.
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
