/*
 * Builds two parallel lists of stats for display: one reads the hero's own stats, the other a
 * private set in which the configured attributes are one higher. The constructor copies the
 * modifiers that the hero already has, adds the extra point, and then follows later additions and
 * removals. The free points are read again from the shared service whenever a point is spent or
 * earned.
 */
#include "skills/learning/PlayerStatsModel.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Model {

using Units::BaseStatModificator;

namespace {

// Decides which stats are listed and in what order. The constructor adds one entry to each list
// per id, so the same index means the same stat in both.
constexpr std::array ShownStats{
    StatId::Strength,
    StatId::Dexterity,
    StatId::Intelligence,
    StatId::Constitution,
    StatId::HealthMax,
    StatId::ManaMax,
    StatId::HealthRegeneration,
    StatId::ManaRegeneration,
    StatId::DamageMin,
    StatId::DamageMax,
    StatId::DamageRangeMin,
    StatId::DamageRangeMax,
    StatId::DamageReduction,
    StatId::Evasion,
    StatId::MoveSpeed,
    StatId::RotationSpeed,
    StatId::TargetRotationSpeed,
    StatId::AttackRange,
    StatId::AttackSpeed,
    StatId::LifeSteal,
    StatId::DamageReflection,
    StatId::CriticalHitChance,
    StatId::CriticalHitMultiplier,
    StatId::StunChance,
    StatId::PoisonChance,
    StatId::BleedChance,
    StatId::StunDuration,
    StatId::PoisonDuration,
};

}  // namespace

PlayerStatsModel::PlayerStatsModel(const HeroUnitSelectionService& heroUnitSelectionService,
                                   Units::UnitsService& unitsService, Units::StatsService& statsService,
                                   SharedStatsService& sharedStatsService,
                                   const StatsDistributionService& statsDistributionService,
                                   const StatsConfig& statsConfig)
    : _statsDistributionService(statsDistributionService),
      _nextUnitStats(unitsService.GetStats(heroUnitSelectionService.SelectedHeroId())),
      _statPoints(sharedStatsService.FreeStatPoints()) {
  Units::UnitInstance hero = unitsService.GetUnitInstance(heroUnitSelectionService.SelectedHeroId());
  // The events below tell only of later changes, so the modifiers that are already there have to
  // be copied first.
  hero.Stats.VisitModificators([this](const Modificator& modificator, StatId stat) { AddToNext(modificator, stat); });
  // This is the one more point. It is added to the private set alone, so the hero's own stats
  // don't change.
  for (const auto& dependency : statsConfig.Data)
    _nextUnitStats.AddModificator(dependency.StatId, Units::ModificationType::Absolute, 1);
  hero.Stats.ModificatorAdded.Subscribe(_subscriptions, this, &PlayerStatsModel::AddToNext);
  hero.Stats.ModificatorRemoved.Subscribe(_subscriptions, this, &PlayerStatsModel::RemoveFromNext);

  for (StatId stat : ShownStats) {
    _stats.push_back(Units::StatModel::Make(stat, hero.Stats, hero.Data, statsService));
    _nextStats.push_back(Units::StatModel::Make(stat, _nextUnitStats, hero.Data, statsService));
  }

  // Both events only trigger the refresh; their arguments are dropped and the total is read
  // afresh, so it can't drift from the shared service.
  auto refreshPoints = [this, &sharedStatsService] { _statPoints.Set(sharedStatsService.FreeStatPoints()); };
  sharedStatsService.StatDistributed.Subscribe(_subscriptions, [refreshPoints](StatId) { refreshPoints(); });
  sharedStatsService.EarnedStatPoints.Subscribe(_subscriptions, [refreshPoints](int32_t) { refreshPoints(); });
}

void PlayerStatsModel::AddToNext(const Modificator& modificator, StatId stat) {
  // A modifier that depends on an attribute must depend on the raised copy of that attribute here.
  auto* dependent = dynamic_cast<const BaseStatModificator*>(modificator.get());
  // An independent modifier is shared: the same object goes into both sets, which lets
  // RemoveFromNext find it by the hero's pointer.
  if (!dependent) return _nextUnitStats.AddModificator(stat, modificator);
  StatId attribute = dependent->Dependencies().front();
  // If the hero's own modifier were shared here, it would follow his unraised attribute, and the
  // extra point wouldn't show in the stats derived from it.
  _nextUnitStats.AddModificator(
      stat, std::make_shared<BaseStatModificator>(_nextUnitStats[attribute], attribute, dependent->Multiplier()));
}

void PlayerStatsModel::RemoveFromNext(const Modificator& modificator, StatId) {
  // The check is needed because AddToNext puts a new object in place of a dependent modifier, so
  // the hero's own may not be in this set.
  if (_nextUnitStats.Holds(*modificator)) _nextUnitStats.RemoveModificator(modificator);
}

}  // namespace Features::Player::Skills::Model

template struct Core::Service<Features::Player::Skills::Model::PlayerStatsModel>;
