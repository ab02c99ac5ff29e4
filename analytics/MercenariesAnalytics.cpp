/*
 * Turns the callbacks of the mercenary rules into sink events for what was paid and source events
 * for what was received. Each handler looks the price up again from the callback's arguments, with
 * the configuration or the roster filling in the rest. Payments go through ReportPayment and the
 * compensation goes straight to ResourceReports, which drops item types that the configuration
 * doesn't list. A change to how the rules choose a price has to be repeated here, or the reports
 * will differ from what was charged.
 */
#include "analytics/MercenariesAnalytics.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"

namespace Features::Analytics {

using namespace Network::Shared::Configs::Mercenaries;
using Backend::Shared::Services::Get;

MercenariesAnalytics::MercenariesAnalytics(Core::IAnalyticsService& analyticsService,
                                           MercenariesService& mercenariesService,
                                           const MercenariesConfig& mercenariesConfig,
                                           const AnalyticsConfig& analyticsConfig,
                                           const IReadOnlyMercenariesModel& mercenariesModel)
    : _reports(analyticsService, analyticsConfig),
      _mercenariesConfig(mercenariesConfig),
      _prices(mercenariesConfig),
      _mercenariesModel(mercenariesModel) {
  mercenariesService.SlotAdded.Subscribe(_subscriptions, this, &MercenariesAnalytics::OnSlotAdded);
  mercenariesService.MercenaryUpgraded.Subscribe(_subscriptions, this, &MercenariesAnalytics::OnMercenaryUpgraded);
  mercenariesService.MercenaryRevived.Subscribe(_subscriptions, this, &MercenariesAnalytics::OnMercenaryRevived);
  mercenariesService.MercenarySummoned.Subscribe(_subscriptions, this, &MercenariesAnalytics::OnMercenarySummoned);
  mercenariesService.MercenaryOfTypeRemoved.Subscribe(_subscriptions, this,
                                                      &MercenariesAnalytics::OnMercenaryOfTypeRemoved);
}

// The count already includes the new slot, so the price is looked up one step back: a callback
// with 3 reports NextSlot(2).
void MercenariesAnalytics::OnSlotAdded(int32_t slotsCount) {
  ReportPayment(_prices.NextSlot(slotsCount - 1).value(), SinkContext::MercenarySlotPurchase);
}

// The level is the one just reached: a callback with level 5 reports Upgrade(config, 4), the price
// of leaving level 4.
void MercenariesAnalytics::OnMercenaryUpgraded(const Text& id, int32_t level) {
  ReportPayment(_prices.Upgrade(GetMercenary(id).Config, level - 1).value(), SinkContext::MercenaryUpgrade);
}

void MercenariesAnalytics::OnMercenaryRevived(const Text& id) {
  // The callback carries no level, so it is read from the roster, which must still hold the
  // mercenary at this point.
  const auto& mercenary = GetMercenary(id);
  ReportPayment(_prices.Revive(mercenary.Config, mercenary.Level.Value()).value(), SinkContext::MercenaryRevive);
}

void MercenariesAnalytics::OnMercenarySummoned(const Text&, const Text& currencyItemTypeId) {
  if (currencyItemTypeId.IsNoneOrEmpty()) return;  // not summoned with an item, so nothing was paid
  ReportPayment(_prices.Summon(currencyItemTypeId).value(), SinkContext::MercenarySummon);
}

// Works from the type and level alone, so it doesn't matter whether the roster still holds the
// mercenary.
void MercenariesAnalytics::OnMercenaryOfTypeRemoved(const Text& mercenaryTypeId, int32_t level) {
  const auto& config = Get(_mercenariesConfig.Data, &MercenaryConfig::Id, mercenaryTypeId);
  // Only the first entry of the compensation is reported, so the list must not be empty. The entry
  // is copied because the result it comes from is gone after this statement.
  const auto compensation = _prices.Compensation(config, level).value().front();
  _reports.SendSource(compensation.ItemType, compensation.Count, SourceContext::MercenarySacrifice);
}

// Sends one event for each entry, so a price in two currencies gives two events with the same
// context. An empty price sends none.
void MercenariesAnalytics::ReportPayment(const MercenaryPrices::Price& price, SinkContext context) {
  for (const auto& entry : price) _reports.SendSink(entry.ItemType, entry.Count, context);
}

// Throws instead of returning null, so the handlers can use the result unchecked.
const Features::Mercenaries::MercenaryModel& MercenariesAnalytics::GetMercenary(const Text& id) const {
  auto mercenary = _mercenariesModel.TryGet(id);
  if (!mercenary) throw std::out_of_range(fmt::format("the player has no mercenary {}", id));
  return *mercenary;
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::MercenariesAnalytics>;
