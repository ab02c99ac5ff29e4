/*
 * Holds the fractions' working records and offers their models to windows for reading only. The
 * constructor subscribes to the team's changes and does a first update, so callers never ask for a
 * refresh: they read the lists, follow the reactive values or wait for FractionsUpdated.
 */
#pragma once
#include "mercenaries/fractions/IReadOnlyFractionsModel.h"
#include "mercenaries/roster/MercenaryService.h"
#include "shared/data/configs/FractionsConfigs.h"
#include "units/registry/TemporaryModificator.h"
#include "units/stats/StatsService.h"

namespace Features::Mercenaries {

/// Buffs the members of a fraction, and the hero with them. The more of them are in the team, the stronger the buffs.
class FractionService : public IReadOnlyFractionsModel {
public:
  using FractionsConfig = Network::Shared::Configs::Fractions::FractionsConfig;
  using FractionStatBuff = Network::Shared::Configs::Fractions::FractionStatBuff;

  // The service keeps references to entries of fractionsConfig, though not to the object itself,
  // so the configuration must live as long as the service.
  FractionService(MercenariesService& mercenariesService, MercenaryService& mercenaryService,
                  const Units::UnitsService& unitsService, const MercenariesConfig& mercenariesConfig,
                  const FractionsConfig& fractionsConfig,
                  const Player::HeroUnitSelectionService& heroUnitSelectionService,
                  const Player::Skills::SkillsService& skillsService, const LocalizationService& localizationService,
                  const ResourcesService& resourcesService, const Units::StatsService& statsService);
  ~FractionService() override;

  const IReadOnlyReactiveList<std::shared_ptr<IReadOnlyFractionModel>>& TeamFractions() const override {
    return _teamFractions;
  }
  const std::vector<std::shared_ptr<IReadOnlyFractionModel>>& AllFractions() const override { return _allFractions; }

  /// Raised once after each change of the team.
  Event<> FractionsUpdated;

  /// The stat buffs that a team member currently gets from his fractions.
  std::vector<const FractionStatBuff*> GetStatBuffs(const Text& mercenaryId) const;

private:
  using FractionConfig = Network::Shared::Configs::Fractions::FractionConfig;
  using FractionBuff = Network::Shared::Configs::Fractions::FractionBuff;
  // Complete only in the .cpp file, which is why the destructor is defined there.
  struct Fraction;

  void Update();
  // Leaves FractionsUpdated to the overload without parameters.
  void Update(Fraction& fraction);
  // Needs fraction.Members to be filled already, and appends to the model's buffs without clearing
  // them.
  void Apply(Fraction& fraction, const FractionBuff& buff);
  std::vector<UnitId> FindMembers(const FractionConfig& fraction) const;

  MercenariesService& _mercenariesService;
  const Units::UnitsService& _unitsService;
  const MercenariesConfig& _mercenariesConfig;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const Player::Skills::SkillsService& _skillsService;
  const Units::StatsService& _statsService;
  // In the same order as _allFractions, whose models these records share and write.
  std::vector<std::unique_ptr<Fraction>> _fractions;
  std::vector<std::shared_ptr<IReadOnlyFractionModel>> _allFractions;
  ReactiveList<std::shared_ptr<IReadOnlyFractionModel>> _teamFractions;
  // Declared last and so destroyed first, while the lists that its handlers update still exist.
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
