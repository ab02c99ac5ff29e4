#pragma once
#include "ai/minds/TargetsController.h"
#include "ai/tree/UnitBehaviourBuilder.h"
#include "skills/buffs/AggroService.h"
#include "skills/buffs/BuffsService.h"
#include "skills/casting/SkillsService.h"
#include "units/combat/TeamsBattlesService.h"
#include "units/hero/Party.h"

namespace Features::AI {

/// Who fights at the hero's side: his mercenaries and the shades that he calls. They keep their places around him,
/// share out the enemies that come near him, and cast the skill that they brought along.
class MercenaryUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  MercenaryUnitBehaviourBuilder(const AIService& aiService, Units::UnitsService& unitsService,
                                EngineWrappers::WorldUpdate& worldUpdate, Death::DeathService& deathService,
                                const Teams::TeamsService& teamsService, Player::AttackController& attackController,
                                const Teams::TeamsBattlesService& teamsBattlesService,
                                const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                const Player::Party& party, Player::Skills::SkillsService& skillsService,
                                const AggroService& aggroService,
                                const Player::Skills::Buffs::BuffsService& buffsService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  const Teams::TeamsService& _teamsService;
  Player::AttackController& _attackController;
  const Teams::TeamsBattlesService& _teamsBattlesService;
  const UnitId _heroId;
  const Player::Party& _party;
  Player::Skills::SkillsService& _skillsService;
  const AggroService& _aggroService;
  const Player::Skills::Buffs::BuffsService& _buffsService;
  Mercenaries::TargetsController _targetsController;
  Subscriptions _subscriptions;
};

}  // namespace Features::AI
