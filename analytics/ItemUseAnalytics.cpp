/*
 * Sends a town portal event each time the player uses an item of the type that the config names as
 * the town portal.
 */
#include "analytics/ItemUseAnalytics.h"

#include "core/container/Service.h"

namespace Features::Analytics {

ItemUseAnalytics::ItemUseAnalytics(Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService,
                                   Core::IAnalyticsService& analyticsService, const AnalyticsConfig& analyticsConfig) {
  // Captures by reference, so the analytics service and the config must outlive the subscription.
  playerInventoryService.ItemTypeUsed.Subscribe(_subscriptions, [&](const Text& itemTypeId) {
    if (itemTypeId == analyticsConfig.TownPortalItemType) analyticsService.SendTownPortalUseEvent();
  });
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::ItemUseAnalytics>;
