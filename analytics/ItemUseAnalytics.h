/*
 * Connects the inventory's rules to analytics merely by being constructed: there is no other
 * method to call, and the subscriptions are its only field, so the object has to be kept alive.
 */
#pragma once
#include "core/analytics/IAnalyticsService.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Features::Analytics {

using Network::Shared::Configs::Analytics::AnalyticsConfig;

/// Reports each use of a town portal scroll.
class ItemUseAnalytics {
public:
  ItemUseAnalytics(Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                   Core::IAnalyticsService& analyticsService, const AnalyticsConfig& analyticsConfig);

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
