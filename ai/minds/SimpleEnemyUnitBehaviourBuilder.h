#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "skills/buffs/AggroService.h"
#include "skills/buffs/BuffsService.h"
#include "skills/casting/SkillsService.h"
#include "units/combat/TeamsBattlesService.h"

namespace Features::AI {

using Player::AttackController;
using Player::Skills::SkillsService;
using Player::Skills::Buffs::BuffsService;
using Teams::TeamsBattlesService;
using Teams::TeamsService;

/// The usual enemy: it hunts and strikes, keeps away from who comes too near, casts its one skill when that makes
/// sense, and wanders about when nobody is there.
class SimpleEnemyUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  SimpleEnemyUnitBehaviourBuilder(const AIService& aiService, Units::UnitsService& unitsService,
                                  EngineWrappers::WorldUpdate& worldUpdate, Death::DeathService& deathService,
                                  const TeamsService& teamsService, AttackController& attackController,
                                  const TeamsBattlesService& teamsBattlesService, const AggroService& aggroService,
                                  const BuffsService& buffsService, SkillsService& skillsService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  const TeamsService& _teamsService;
  AttackController& _attackController;
  const TeamsBattlesService& _teamsBattlesService;
  const AggroService& _aggroService;
  const BuffsService& _buffsService;
  SkillsService& _skillsService;
  Subscriptions _subscriptions;
};

}  // namespace Features::AI
