/*
 * Filters the resource events of the other analytics classes, so that each can report every price
 * or reward it sees and leave the choice to the configuration.
 */
#pragma once
#include "core/analytics/IAnalyticsService.h"
#include "shared/data/configs/InterfaceConfigs.h"

namespace Features::Analytics {

using Core::SinkContext;
using Core::SourceContext;
using Network::Shared::Configs::Analytics::AnalyticsConfig;

/// Reports what the player pays and receives, for those types of items that the configuration names.
class ResourceReports {
public:
  ResourceReports(Core::IAnalyticsService& analyticsService, const AnalyticsConfig& analyticsConfig)
      : _analyticsService(analyticsService), _analyticsConfig(analyticsConfig) {}

  // The optional itemId tells what the payment was for, as when the shop passes the item type of
  // the bought product.
  void SendSink(const Text& itemType, int64_t count, SinkContext context, const Text& itemId = {}) const {
    if (IsReported(itemType)) _analyticsService.SendSinkEvent(itemType, int(count), context, itemId);
  }
  void SendSource(const Text& itemType, int64_t count, SourceContext context) const {
    if (IsReported(itemType)) _analyticsService.SendSourceEvent(itemType, int(count), context, {});
  }

private:
  // The list is searched anew on each call and must match exactly. With only "gold" listed, a
  // price in "gems" is dropped silently; an empty list turns off all these reports.
  bool IsReported(const Text& itemType) const {
    const auto& types = _analyticsConfig.SinkSourceItemTypes;
    return std::ranges::find(types, itemType) != types.end();
  }

  Core::IAnalyticsService& _analyticsService;
  const AnalyticsConfig& _analyticsConfig;
};

}  // namespace Features::Analytics
