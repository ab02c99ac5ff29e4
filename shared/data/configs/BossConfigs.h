#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Uterus {

/// What the boss does while his health is above HealthFraction.
struct UterusBossStage {
  int32_t Number = 0;  // the stages are tried in this order
  float HealthFraction = 0;
  bool FireballEnabled = false;
  bool HandsEnabled = false;
  bool PortalsEnabled = false;
  int32_t PortalsLevel = 0;               // as in PortalLevel.Level
  int32_t ImmediatelySpawnedPortals = 0;  // opened when the stage begins
  bool FireWaveOnStart = false;
  RECORD(Number, HealthFraction, FireballEnabled, HandsEnabled, PortalsEnabled, PortalsLevel, ImmediatelySpawnedPortals,
         FireWaveOnStart)
};

/// The boss level. Its points are those of UterusSpawnConfig.
struct UterusBossConfig {
  Text PlayerSpawnPoint;
  Text BossUnitType;
  Text BossAIType;  // id in AIConfig
  Text SpawnPoint;
  Text RewardChestType;
  Text ChestSpawnPoint;
  Text PortalsSpawnPoint;  // the middle of the portals
  float PortalsSpawnRadius = 0;
  Text ExitSpawnPoint;
  List<UterusBossStage> Stages;
  RECORD(PlayerSpawnPoint, BossUnitType, BossAIType, SpawnPoint, RewardChestType, ChestSpawnPoint, PortalsSpawnPoint,
         PortalsSpawnRadius, ExitSpawnPoint, Stages)
};

}  // namespace Network::Shared::Configs::Uterus
