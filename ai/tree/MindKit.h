/*
 * Bundles references to shared services, so that a tree builder takes one parameter for all of
 * them. The kit owns none: the services must outlive it and whatever keeps a reference to it.
 */
#pragma once
#include "ai/tree/AIService.h"
#include "core/frame/WorldUpdate.h"
#include "skills/buffs/AggroService.h"
#include "skills/buffs/BuffsService.h"
#include "units/combat/AttackController.h"
#include "units/combat/TeamsBattlesService.h"

namespace Features::AI {

/// The services that all kinds of behaviour tree use.
struct MindKit {
  const AI::AIService& AIService;
  // Not const, because builders install and remove unit controllers through it.
  Units::UnitsService& UnitsService;
  EngineWrappers::WorldUpdate& WorldUpdate;
  Death::DeathService& DeathService;
  const Teams::TeamsService& TeamsService;
  Player::AttackController& AttackController;
  const Teams::TeamsBattlesService& TeamsBattlesService;
  const AI::AggroService& AggroService;
  const Player::Skills::Buffs::BuffsService& BuffsService;
};

}  // namespace Features::AI
