#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "core/pool/ComponentsPoolService.h"
#include "skills/buffs/AggroService.h"
#include "skills/buffs/BuffsService.h"
#include "units/combat/TeamsBattlesService.h"

namespace Features::AI {

/// A wolf that leaps at its prey from some steps away, and else fights as others do.
class DemonWolfUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  DemonWolfUnitBehaviourBuilder(const AIService& aiService, Units::UnitsService& unitsService,
                                EngineWrappers::WorldUpdate& worldUpdate, Death::DeathService& deathService,
                                const Teams::TeamsService& teamsService, Player::AttackController& attackController,
                                const Teams::TeamsBattlesService& teamsBattlesService, const AggroService& aggroService,
                                const Player::Skills::Buffs::BuffsService& buffsService,
                                ComponentsPoolService& componentsPoolService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  const Teams::TeamsService& _teamsService;
  Player::AttackController& _attackController;
  const Teams::TeamsBattlesService& _teamsBattlesService;
  const AggroService& _aggroService;
  const Player::Skills::Buffs::BuffsService& _buffsService;
  ComponentsPoolService& _componentsPoolService;
};

}  // namespace Features::AI
