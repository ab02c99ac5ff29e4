#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::AI {

/// The AI settings of a unit; derived records add their own.
struct UnitAIConfig {
  virtual ~UnitAIConfig() = default;

  Text Id;      // unique; units are spawned with it
  Text AIType;  // selects the unit's behaviour tree
  RECORD(Id, AIType)

  static const Engine::KindsOf<UnitAIConfig>& AllKinds();
};

/// Enemies and mercenaries.
struct SimpleEnemyUnitAIConfig : UnitAIConfig {
  float SightRadius = 0;              // metres within which an enemy is noticed
  float BattleSightRadius = 0;        // the same in a fight
  float RunAwayMaxEnemyDistance = 0;  // the unit flees from an enemy nearer than this
  float RunAwayDistance = 0;
  float RunAwayCooldown = 0;  // seconds
  Text SkillId;               // none for a unit without skills
  int32_t SkillLevel = 0;
  RECORD(Id, AIType, SightRadius, BattleSightRadius, RunAwayMaxEnemyDistance, RunAwayDistance, RunAwayCooldown, SkillId,
         SkillLevel)
};

/// A mage who resurrects dead allies.
struct ImpMageAIConfig : SimpleEnemyUnitAIConfig {
  float CastRange = 0;
  float CastRate = 0;
  List<Text> RespawnedAlliesTypes;
  float CheckRate = 0;
  RECORD(Id, AIType, SightRadius, BattleSightRadius, RunAwayMaxEnemyDistance, RunAwayDistance, RunAwayCooldown, SkillId,
         SkillLevel, CastRange, CastRate, RespawnedAlliesTypes, CheckRate)
};

/// Walks a route of RoutesConfig.
struct GuardUnitAIConfig : UnitAIConfig {
  Text RouteId;
  RECORD(Id, AIType, RouteId)
};

/// Repeats one animation, such as hammering.
struct OneActionUnitAIConfig : UnitAIConfig {
  Text PropertyName;  // animator flag that starts it
  RECORD(Id, AIType, PropertyName)
};

/// Keeps attacking the air.
struct TrainingUnitAIConfig : UnitAIConfig {
  RECORD(Id, AIType)
};

/// An enemy that may step out of a boss's portal.
struct PortalUnit {
  float Weight = 0;
  Text UnitId;
  Text AIConfig;  // id in AIConfig
  RECORD(Weight, UnitId, AIConfig)
};

/// What portals spawn at one stage of the fight.
struct PortalLevel {
  int32_t Level = 0;  // as in UterusBossStage.PortalsLevel
  int32_t EnemiesSpawnedAfterOpen = 0;
  int32_t EnemiesSpawned = 0;
  float SpawnRate = 0;  // seconds between two spawns
  List<PortalUnit> Units;
  RECORD(Level, EnemiesSpawnedAfterOpen, EnemiesSpawned, SpawnRate, Units)
};

/// The boss throws fire.
struct UterusFireballConfig {
  int32_t FireballsCount = 0;
  float Cooldown = 0;
  Text ProjectilePath;
  Text ImpactPath;
  float Speed = 0;
  float Damage = 0;
  float MaxDistance = 0;
  RECORD(FireballsCount, Cooldown, ProjectilePath, ImpactPath, Speed, Damage, MaxDistance)
};

/// The boss sends a ring of fire.
struct UterusFireWaveConfig {
  int32_t FireballsCount = 0;
  Text ProjectilePath;
  Text ImpactPath;
  float Speed = 0;
  float Damage = 0;
  float MaxDistance = 0;
  RECORD(FireballsCount, ProjectilePath, ImpactPath, Speed, Damage, MaxDistance)
};

/// Hands reach out of the ground and hold whom they catch.
struct UterusHandsConfig {
  int32_t HandsCount = 0;
  float Cooldown = 0;
  Text EffectPath;
  float Speed = 0;
  float HoldDuration = 0;  // seconds
  float SectorSize = 0;    // degrees over which the hands spread
  float Damage = 0;
  RECORD(HandsCount, Cooldown, EffectPath, Speed, HoldDuration, SectorSize, Damage)
};

/// The boss opens portals.
struct UterusPortalsConfig {
  float Cooldown = 0;
  Text PortalUnitId;
  int32_t PortalsCount = 0;
  List<PortalLevel> Levels;
  RECORD(Cooldown, PortalUnitId, PortalsCount, Levels)
};

/// The AI settings of the boss.
struct UterusAIConfig : UnitAIConfig {
  UterusFireballConfig Fireball;
  UterusHandsConfig Hands;
  UterusPortalsConfig Portals;
  UterusFireWaveConfig FireWave;
  RECORD(Id, AIType, Fireball, Hands, Portals, FireWave)
};

/// The AI settings of all units.
struct AIConfig {
  List<std::shared_ptr<UnitAIConfig>> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::AI
