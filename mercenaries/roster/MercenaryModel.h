#pragma once
#include "items/ItemsService.h"
#include "mercenaries/fractions/FractionService.h"
#include "mercenaries/roster/StatsModel.h"
#include "shared/rules/mercenaries/MercenaryPrices.h"
#include "skills/learning/SkillModel.h"

namespace Features::Mercenaries {

using Backend::Shared::Services::Mercenaries::MercenaryPrices;

/// What the models of all mercenaries are made with.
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

/// One mercenary whom the player has, as windows show him. The roster writes it, the others get it const.
class MercenaryModel {
public:
  using SkillModel = Player::Skills::Model::SkillModel;

  /// Fails when the content has no such mercenary.
  MercenaryModel(const MercenaryModelServices& services,
                 const Backend::Shared::Services::Mercenaries::OwnedMercenary& mercenary,
                 std::optional<int32_t> slotIndex);

  const Text Id;
  const MercenaryConfig& Config;
  const Text Name;
  const Sprite* const Icon;  // none when the picture is missing
  const Items::RarityColors RarityColors;

  ReactiveValue<int32_t> Level;
  ReactiveValue<std::optional<int32_t>> SlotIndex;  // none in reserve
  ReactiveValue<bool> Dead;

  int32_t NextLevel() const { return std::min(Level.Value() + 1, Config.MaxLevel); }
  StatsModel Stats;
  StatsModel NextStats;  // after the next training, or as they are when he has learned all
  std::vector<std::shared_ptr<IReadOnlyFractionModel>> Fractions;
  std::unique_ptr<SkillModel> Skill;  // none for one without

  /// How much of his health his unit has left; nothing without a unit.
  float HealthShare() const;

  // At his present level. What the content doesn't price is empty.

  std::vector<MercenaryPrice> UpgradePrice() const;
  std::vector<MercenaryPrice> RevivePrice() const;
  /// What he leaves behind when he is sent away.
  std::vector<MercenaryPrice> SacrificeCompensation() const;

  void Upgrade(int32_t level);
  /// Works the stats out anew, when what he wears, his place or his fractions have changed.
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
