#pragma once
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/data/configs/ShopsConfigs.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services::Mercenaries {

/// What mercenaries cost. The rules charge these prices, windows show them and analytics reports them.
/// Each query returns nothing when the configuration has no such price.
class MercenaryPrices {
public:
  using Price = std::vector<PriceItem>;

  explicit MercenaryPrices(const MercenariesConfig& config) : _config(config) {}

  /// The summon item itself, followed by its fee.
  std::optional<Price> Summon(const Text& summonItemType) const;
  /// The price of going from `level` to the next one.
  std::optional<Price> Upgrade(const MercenaryConfig& mercenary, int32_t level) const;
  std::optional<Price> Revive(const MercenaryConfig& mercenary, int32_t level) const;
  /// What the player receives for sacrificing the mercenary: one currency.
  std::optional<Price> Compensation(const MercenaryConfig& mercenary, int32_t level) const;
  /// The price of one more team slot for a player who owns `slotsCount`: one currency.
  std::optional<Price> NextSlot(int32_t slotsCount) const;

private:
  const MercenariesConfig& _config;
};

}  // namespace Backend::Shared::Services::Mercenaries
