#pragma once
#include "ai/tree/UnitBehaviourBuilder.h"
#include "skills/buffs/AggroService.h"
#include "skills/buffs/BuffsService.h"
#include "units/combat/TeamsBattlesService.h"
#include "world/boss/UterusTasks.h"

namespace Features::AI {

/// The boss of the last level. It keeps its place and looks where it has always looked: who comes near is struck, and
/// the others are reached by its arts.
class UterusUnitBehaviourBuilder : public UnitBehaviourBuilder {
public:
  UterusUnitBehaviourBuilder(const AIService& aiService, Units::UnitsService& unitsService,
                             EngineWrappers::WorldUpdate& worldUpdate, Death::DeathService& deathService,
                             const Teams::TeamsService& teamsService, Player::AttackController& attackController,
                             const Teams::TeamsBattlesService& teamsBattlesService, const AggroService& aggroService,
                             const Player::Skills::Buffs::BuffsService& buffsService,
                             Player::CameraController& cameraController, Bosses::UterusArts& uterusArts,
                             const Bosses::UterusStagesService& uterusStagesService);

private:
  void Build(UnitAIRoot& root, const UnitAIConfig& config) override;

  const Teams::TeamsService& _teamsService;
  Player::AttackController& _attackController;
  const Teams::TeamsBattlesService& _teamsBattlesService;
  const AggroService& _aggroService;
  const Player::Skills::Buffs::BuffsService& _buffsService;
  Player::CameraController& _cameraController;
  Bosses::UterusArts& _uterusArts;
  const Bosses::UterusStagesService& _uterusStagesService;
};

}  // namespace Features::AI
