/*
 * Estimates how strong a unit is in a fight from its own stats, its spent points and its worn
 * items. The sums are gathered first, then turned into health, regeneration and damage per second,
 * and the share of damage that gets through.
 */
#include "Strength.h"

#include "shared/rules/Vocabulary.h"

namespace ContentCheck {

using namespace Backend::Shared::Services;
using Network::Shared::Configs::Stats::StatDependency;
using Network::Shared::Configs::Stats::StatsConfig;

namespace {

constexpr double RegenerationSeconds = 3;  // between two ticks
constexpr double AttackSeconds = 0.95;     // the length of an attack clip at speed 1
constexpr double ArmourFactor = 0.000125;

}  // namespace

Strength Strength::Of(const UnitData& unit, const StatsConfig& stats, std::span<const ItemInstance> worn,
                      const std::map<StatId, float>& points) {
  std::map<StatId, double> absolute(unit.Stats.begin(), unit.Stats.end());
  // Percentages are fractions: 200 with 0.1 becomes 220. A stat missing from either map counts as
  // 0.
  std::map<StatId, double> percentage;
  for (const auto& [stat, count] : points) absolute[stat] += count;
  for (const ItemInstance& item : worn)
    for (const StatBuffComponent* buff : item.GetComponents<StatBuffComponent>())
      (buff->ModificationType == ModificationType::Absolute ? absolute : percentage)[buff->StatId] +=
          buff->Amount.ToFloat();
  // Has to follow the points and items, whose absolute amounts feed the dependent stats;
  // percentages of the source don't. The order of the list matters when a dependent stat is itself
  // a source.
  for (const StatDependency& source : stats.Data)
    for (const auto& dependent : source.DependentStats)
      absolute[dependent.StatId] += double(dependent.ModificationAmount) * absolute[source.StatId];
  auto get = [&](StatId stat) { return absolute[stat] * (1 + percentage[stat]); };

  Strength strength;
  strength.Health = get(StatId::HealthMax);
  strength.HealthRegeneration = get(StatId::HealthRegeneration) / RegenerationSeconds;
  strength.ManaRegeneration = get(StatId::ManaRegeneration) / RegenerationSeconds;
  double blow = (get(StatId::DamageMin) + get(StatId::DamageMax)) / 2;
  double shot = (get(StatId::DamageRangeMin) + get(StatId::DamageRangeMax)) / 2;
  // The average over all hits: a chance of 0.2 with a multiplier of 2 gives 1.2.
  double critical = 1 + get(StatId::CriticalHitChance) * (get(StatId::CriticalHitMultiplier) - 1);
  strength.Damage = std::max(blow, shot) * critical * get(StatId::AttackSpeed) / AttackSeconds;
  // A block counts as half the damage avoided. A damage reduction of 8000 makes the divisor 2.
  strength.Vulnerability = (1 - get(StatId::Evasion)) * (1 - get(StatId::BlockChance) / 2) /
                           (1 + get(StatId::DamageReduction) * ArmourFactor);
  return strength;
}

}  // namespace ContentCheck
