#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Generation::Arena {

/// An enemy that may spawn in the arena.
struct EnemiesSetUnit {
  Text UnitType;
  Text AIConfig;  // id in AIConfig
  float Weight = 0;
  RECORD(UnitType, AIConfig, Weight)
};

/// Enemies that spawn together.
struct EnemiesSet {
  List<EnemiesSetUnit> Enemies;
  RECORD(Enemies)
};

/// The settings of one arena run, and of the later runs up to the next entry.
struct ArenaGenerationConfig {
  int32_t Number = 0;
  int32_t ResultPower = 0;           // enemies are added until their UnitData.Power adds up to this
  int32_t NextResultPowerBonus = 0;  // added for every run after this one
  List<EnemiesSet> EnemiesSets;      // one is picked at random for a run
  Text ChestType;                    // the reward
  RECORD(Number, ResultPower, NextResultPowerBonus, EnemiesSets, ChestType)
};

/// What an enemy drops in the arena.
struct EnemyDropChance {
  Text UnitType;
  float DropChance = 0;
  int32_t DropCount = 0;
  RECORD(UnitType, DropChance, DropCount)
};

/// All runs of the arena.
struct ArenaGenerationConfigs {
  List<ArenaGenerationConfig> Configs;
  List<EnemyDropChance> DropChances;
  RECORD(Configs, DropChances)
};

}  // namespace Network::Shared::Configs::Generation::Arena
