/*
 * Finds what mercenaries cost in the configuration, by summon item, by rarity and level, or by the
 * number of slots owned. A query first picks the matching entry and then the amount in it. A gap
 * at either step gives an empty result, never a price of zero.
 */
#include "shared/rules/mercenaries/MercenaryPrices.h"

#include "shared/rules/Lookup.h"

namespace Backend::Shared::Services::Mercenaries {

namespace {

using Price = MercenaryPrices::Price;

/// Price lists begin with the entry for level 1.
std::optional<Price> AtLevel(const Text& currency, const List<int32_t>& amounts, int32_t level) {
  // With three amounts, levels 1 to 3 read indexes 0 to 2, while levels 0 and 4 have no price.
  if (level < 1 || level > std::ssize(amounts)) return {};
  return Price{{currency, amounts[size_t(level - 1)]}};
}

}  // namespace

std::optional<Price> MercenaryPrices::Summon(const Text& summonItemType) const {
  auto* fee = Find(_config.SummonCurrencyPrices, &SummonCurrencyPrice::SummonCurrencyItemType, summonItemType);
  if (!fee) return {};
  return Price{{summonItemType, 1}, {fee->CurrencyItemType, fee->Price}};
}

std::optional<Price> MercenaryPrices::Upgrade(const MercenaryConfig& mercenary, int32_t level) const {
  auto* prices = Find(_config.RaritiesUpgradePrices, &RarityUpgradePrice::Rarity, mercenary.Rarity);
  if (!prices) return {};
  auto main = AtLevel(prices->CurrencyItemType, prices->CurrencyPrices, level);
  auto additional = AtLevel(prices->AdditionalItemType, prices->AdditionalPrices, level);
  // An upgrade needs both parts, so the shorter list sets the limit: with five currency prices and
  // four additional ones, level 5 can't be upgraded.
  if (!main || !additional) return {};
  return Price{main->front(), additional->front()};
}

std::optional<Price> MercenaryPrices::Revive(const MercenaryConfig& mercenary, int32_t level) const {
  auto* prices = Find(_config.RaritiesRevivePrices, &RarityRevivePrice::Rarity, mercenary.Rarity);
  if (!prices) return {};
  return AtLevel(prices->CurrencyItemType, prices->CurrencyPrices, level);
}

std::optional<Price> MercenaryPrices::Compensation(const MercenaryConfig& mercenary, int32_t level) const {
  auto* amounts = Find(_config.UnsummonCompensations, &RarityUnsummonCompensation::Rarity, mercenary.Rarity);
  if (!amounts) return {};
  return AtLevel(amounts->CurrencyItemType, amounts->Compensation, level);
}

std::optional<Price> MercenaryPrices::NextSlot(int32_t slotsCount) const {
  // The number of owned slots is also the index of the next one: an owner of two pays the third
  // entry. Owning as many slots as there are entries leaves nothing to buy.
  if (slotsCount < 0 || slotsCount >= std::ssize(_config.SlotsPrices)) return {};
  const SlotPrice& next = _config.SlotsPrices[size_t(slotsCount)];
  return Price{{next.CurrencyItemType, next.Price}};
}

}  // namespace Backend::Shared::Services::Mercenaries
