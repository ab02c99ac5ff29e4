#pragma once
#include "ai/tasks/SearchForTeamEnemyTask.h"
#include "ai/tree/UnitBehaviourBuilder.h"
#include "skills/casting/SkillsService.h"
#include "units/hero/Party.h"

namespace Features::AI {

/// The hero's mercenaries and summoned ghosts. They keep formation around him, divide the enemies near him among
/// themselves, and cast their own skill if they have one.
class MercenaryUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  MercenaryUnitBehaviourBuilder(const MindKit& kit, const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                const Player::Party& party, Player::Skills::SkillsService& skillsService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  const UnitId _heroId;
  const Player::Party& _party;
  Player::Skills::SkillsService& _skillsService;
  Mercenaries::TargetsController _targetsController;
  Subscriptions _subscriptions;
};

}  // namespace Features::AI
