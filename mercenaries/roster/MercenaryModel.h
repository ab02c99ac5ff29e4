#pragma once
#include "items/ItemsService.h"
#include "mercenaries/fractions/FractionService.h"
#include "mercenaries/roster/StatsModel.h"
#include "shared/rules/mercenaries/MercenaryPrices.h"
#include "skills/learning/SkillModel.h"

namespace Features::Mercenaries {

using Backend::Shared::Services::Mercenaries::MercenaryPrices;

/// The dependencies that all mercenary models share.
struct MercenaryModelServices {
  const Features::Units::UnitsService& Units;
  Features::Units::StatsService& Stats;
  const Features::Items::ItemsService& Items;
  const LocalizationService& Localization;
  Player::Skills::SkillsService& Skills;
  const Player::Skills::SkillsConfig& SkillsConfig;
  const MercenariesConfig& Config;
  const MercenariesService& Mercenaries;
  const FractionService& Fractions;
};

/// An amount of some currency, as a window shows it.
struct MercenaryPrice {
  const Sprite* Currency;
  std::string Amount;
};

/// One of the player's mercenaries, as windows show him. Only the roster writes it.
class MercenaryModel {
public:
  using SkillModel = Player::Skills::Model::SkillModel;

  /// Throws when the configuration has no such mercenary.
  MercenaryModel(const MercenaryModelServices& services,
                 const Backend::Shared::Services::Mercenaries::OwnedMercenary& mercenary,
                 std::optional<int32_t> slotIndex);

  const Text Id;
  const MercenaryConfig& Config;
  const Text Name;
  const Sprite* const Icon;  // null when the sprite is missing
  const Items::RarityColors RarityColors;

  ReactiveValue<int32_t> Level;
  ReactiveValue<std::optional<int32_t>> SlotIndex;  // empty in reserve
  ReactiveValue<bool> Dead;

  int32_t NextLevel() const { return std::min(Level.Value() + 1, Config.MaxLevel); }
  StatsModel Stats;
  StatsModel NextStats;  // after the next upgrade; the current stats at the highest level
  std::vector<std::shared_ptr<IReadOnlyFractionModel>> Fractions;
  std::unique_ptr<SkillModel> Skill;  // null if he has no skill

  /// His unit's health as a share of the maximum; 0 without a unit.
  float HealthShare() const;

  // At his current level. Empty where the configuration has no price.

  std::vector<MercenaryPrice> UpgradePrice() const;
  std::vector<MercenaryPrice> RevivePrice() const;
  /// What the player receives for sacrificing him.
  std::vector<MercenaryPrice> SacrificeCompensation() const;

  void Upgrade(int32_t level);
  /// Recomputes the stats after his equipment, slot or fractions have changed.
  void RefreshStats();

private:
  std::vector<MercenaryPrice> Describe(const std::optional<MercenaryPrices::Price>& price) const;

  const MercenaryModelServices& _services;
  Subscriptions _subscriptions;
};

using IReadOnlyMercenaryModel = const MercenaryModel;
using MercenaryModelPointer = std::shared_ptr<IReadOnlyMercenaryModel>;

/// The order in which windows list mercenaries: the team first, then by rarity and level.
void OrderByDefault(std::vector<MercenaryModelPointer>& mercenaries);

}  // namespace Features::Mercenaries
