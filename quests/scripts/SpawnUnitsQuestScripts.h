/*
 * Declares two quest scripts, each bound to its own config type through `QuestScriptOf` and
 * started through `OnRun`. One places a single NPC itself, using the unit, death and NPC services;
 * the other only hands its numbers to the dungeon's enemy spawner. Neither keeps state between
 * runs: the fields are references to services, which must outlive the scripts.
 */
#pragma once
#include "quests/scripts/QuestScriptsFactory.h"
#include "units/interaction/INPCService.h"
#include "world/dungeon/DungeonEnemySpawnService.h"

namespace Features::Quests {

using Network::Shared::Configs::Quests::SpawnDungeonNpcScriptConfig;
using Network::Shared::Configs::Quests::SpawnEnemiesScriptConfig;

/// Spawns an NPC in the dungeon, dead or alive. It stays until the hero leaves.
class SpawnDungeonNPCQuestScript : public QuestScriptOf<SpawnDungeonNpcScriptConfig> {
public:
  SpawnDungeonNPCQuestScript(Units::UnitsService& unitsService, Death::DeathService& deathService,
                             Player::INPCService& npcService,
                             const Player::HeroUnitSelectionService& heroUnitSelectionService)
      : _unitsService(unitsService),
        _deathService(deathService),
        _npcService(npcService),
        _heroUnitSelectionService(heroUnitSelectionService) {}

  // Nothing to undo: the NPC outlasts the script.
  void Stop() override {}

private:
  void OnRun(const SpawnDungeonNpcScriptConfig& config) override;
  // Doesn't check whether the unit exists; `OnRun` does that first.
  void Spawn(const SpawnDungeonNpcScriptConfig& config);

  Units::UnitsService& _unitsService;
  Death::DeathService& _deathService;
  Player::INPCService& _npcService;
  // Needed only for a config that places the NPC in front of the hero.
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
};

/// Adds extra enemies to the dungeon's spawn plan.
class SpawnEnemiesQuestScript : public QuestScriptOf<SpawnEnemiesScriptConfig> {
public:
  explicit SpawnEnemiesQuestScript(Dungeon::DungeonEnemySpawnService& enemySpawnService)
      : _enemySpawnService(enemySpawnService) {}

  // The units stay mixed into the plan after the script stops.
  void Stop() override {}

private:
  void OnRun(const SpawnEnemiesScriptConfig& config) override {
    _enemySpawnService.MixInUnitsToSpawn(config.EnemyType, config.Count, config.AIType);
  }

  Dungeon::DungeonEnemySpawnService& _enemySpawnService;
};

}  // namespace Features::Quests
