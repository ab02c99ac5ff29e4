#pragma once
#include "ai/tasks/SearchForTeamEnemyTask.h"
#include "ai/tree/UnitBehaviourBuilder.h"
#include "skills/casting/SkillsService.h"
#include "units/hero/Party.h"

namespace Features::AI {

/// Who fights at the hero's side: his mercenaries and the shades that he calls. They keep their places around him,
/// share out the enemies that come near him, and cast the skill that they brought along.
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
