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
      _mercenariesModel(mercenariesModel) {
  mercenariesService.SlotAdded.Subscribe(_subscriptions, this, &MercenariesAnalytics::OnSlotAdded);
  mercenariesService.MercenaryUpgraded.Subscribe(_subscriptions, this, &MercenariesAnalytics::OnMercenaryUpgraded);
  mercenariesService.MercenaryRevived.Subscribe(_subscriptions, this, &MercenariesAnalytics::OnMercenaryRevived);
  mercenariesService.MercenarySummoned.Subscribe(_subscriptions, this, &MercenariesAnalytics::OnMercenarySummoned);
  mercenariesService.MercenaryOfTypeRemoved.Subscribe(_subscriptions, this,
                                                      &MercenariesAnalytics::OnMercenaryOfTypeRemoved);
}

void MercenariesAnalytics::OnSlotAdded(int32_t slotsCount) {
  const SlotPrice& price = _mercenariesConfig.SlotsPrices[size_t(slotsCount) - 1];
  _reports.SendSink(price.CurrencyItemType, price.Price, SinkContext::MercenarySlotPurchase);
}

void MercenariesAnalytics::OnMercenaryUpgraded(const Text& id, int32_t level) {
  const auto& prices =
      Get(_mercenariesConfig.RaritiesUpgradePrices, &RarityUpgradePrice::Rarity, GetMercenary(id).Config.Rarity);
  const size_t index = size_t(level) - 2;
  const int32_t price = prices.CurrencyPrices[index], additionalPrice = prices.AdditionalPrices[index];
  _reports.SendSink(prices.CurrencyItemType, price, SinkContext::MercenaryUpgrade);
  _reports.SendSink(prices.AdditionalItemType, additionalPrice, SinkContext::MercenaryUpgrade);
}

void MercenariesAnalytics::OnMercenaryRevived(const Text& id) {
  const auto& mercenary = GetMercenary(id);
  const auto& prices =
      Get(_mercenariesConfig.RaritiesRevivePrices, &RarityRevivePrice::Rarity, mercenary.Config.Rarity);
  _reports.SendSink(prices.CurrencyItemType, prices.CurrencyPrices[size_t(mercenary.Level.Value()) - 1],
                    SinkContext::MercenaryRevive);
}

void MercenariesAnalytics::OnMercenarySummoned(const Text&, const Text& currencyItemTypeId) {
  if (currencyItemTypeId.IsNoneOrEmpty()) return;  // he came without being called
  const auto& price =
      Get(_mercenariesConfig.SummonCurrencyPrices, &SummonCurrencyPrice::SummonCurrencyItemType, currencyItemTypeId);
  _reports.SendSink(currencyItemTypeId, 1, SinkContext::MercenarySummon);
  _reports.SendSink(price.CurrencyItemType, price.Price, SinkContext::MercenarySummon);
}

void MercenariesAnalytics::OnMercenaryOfTypeRemoved(const Text& mercenaryTypeId, int32_t level) {
  const auto& config = Get(_mercenariesConfig.Data, &MercenaryConfig::Id, mercenaryTypeId);
  const auto& compensation =
      Get(_mercenariesConfig.UnsummonCompensations, &RarityUnsummonCompensation::Rarity, config.Rarity);
  _reports.SendSource(compensation.CurrencyItemType, compensation.Compensation[size_t(level) - 1],
                      SourceContext::MercenarySacrifice);
}

const Features::Mercenaries::MercenaryModel& MercenariesAnalytics::GetMercenary(const Text& id) const {
  auto mercenary = _mercenariesModel.TryGet(id);
  if (!mercenary) throw std::out_of_range(fmt::format("the player has no mercenary {}", id));
  return *mercenary;
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::MercenariesAnalytics>;
