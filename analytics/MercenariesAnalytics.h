#pragma once
#include "analytics/ResourceReports.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"

namespace Features::Analytics {

using Features::Mercenaries::IReadOnlyMercenariesModel;
using Features::Mercenaries::MercenariesConfig;
using Features::Mercenaries::MercenariesService;
using Features::Mercenaries::MercenaryPrices;

/// Reports what the player pays for his mercenaries, and what he gets when he sends one away. The rules tell only what
/// was done; the amounts come from MercenaryPrices. When one isn't there, nothing is sent and the log says so.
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
