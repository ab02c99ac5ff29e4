#pragma once
#include "analytics/ResourceReports.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "shared/data/configs/InterfaceConfigs.h"

namespace Features::Analytics {

using Features::Mercenaries::IReadOnlyMercenariesModel;
using Features::Mercenaries::MercenariesConfig;
using Features::Mercenaries::MercenariesService;
using Features::Mercenaries::MercenaryPrices;

/// Reports what the player pays for mercenaries and gets for sacrificing one. The rules' callbacks carry no amounts, so
/// these come from MercenaryPrices. For a missing price the handler throws, which is logged, and nothing is sent.
class MercenariesAnalytics {
public:
  MercenariesAnalytics(Core::IAnalyticsService& analyticsService, MercenariesService& mercenariesService,
                       const MercenariesConfig& mercenariesConfig, const AnalyticsConfig& analyticsConfig,
                       const IReadOnlyMercenariesModel& mercenariesModel);

private:
  void OnSlotAdded(int32_t slotsCount);
  void OnMercenaryUpgraded(const Text& id, int32_t level);
  void OnMercenaryRevived(const Text& id);
  void OnMercenarySummoned(const Text& id, const Text& currencyItemTypeId);
  void OnMercenaryOfTypeRemoved(const Text& mercenaryTypeId, int32_t level);

  void ReportPayment(const MercenaryPrices::Price& price, SinkContext context);
  const Features::Mercenaries::MercenaryModel& GetMercenary(const Text& id) const;

  ResourceReports _reports;
  const MercenariesConfig& _mercenariesConfig;
  const MercenaryPrices _prices;
  const IReadOnlyMercenariesModel& _mercenariesModel;
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
