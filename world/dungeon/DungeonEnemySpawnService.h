#pragma once
#include "core/frame/WorldUpdate.h"
#include "units/combat/DeathService.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "world/dungeon/DungeonGeneratorService.h"

namespace Features::Dungeon {

using Units::UnitId;

/// Fills a dungeon with enemies. All positions are planned up front; an enemy spawns when the hero comes near.
///
/// When the hero returns to a dungeon, the spawned enemies are restored at their positions, and so is the plan.
class DungeonEnemySpawnService {
public:
  /// An enemy that has not spawned yet.
  struct ScheduledSpawn {
    UnitId Id;
    Text UnitType;
    Vector3 Position{0};
    Vector3 Rotation{0};  // Euler angles
    Text AIType;          // id of its AI configuration
    bool operator==(const ScheduledSpawn&) const = default;
  };

  DungeonEnemySpawnService(Units::UnitsService& unitsService, const CurrentDungeonConfig& currentDungeonConfig,
                           const DungeonGeneratorService& dungeonGeneratorService,
                           EngineWrappers::WorldUpdate& worldUpdate,
                           const Player::HeroUnitSelectionService& heroUnitSelectionService,
                           Death::DeathService& deathService);

  const std::vector<ScheduledSpawn>& ScheduledSpawns() const { return _scheduledSpawns; }

  /// Adds an enemy to the plan, in a random room. Quests use it for their own enemies.
  void MixInUnitToSpawn(const UnitId& unitId, const Text& unitType, const Text& aiConfig);
  /// The same for several, each under a new id. A restored dungeon may still hold some from the last visit, so it gets
  /// only as many as are missing: living and planned enemies of the type count.
  void MixInUnitsToSpawn(const Text& unitType, int count, const Text& aiConfig);

private:
  using DungeonEnemyTypeData = Network::Shared::Configs::Generation::Dungeon::Enemies::DungeonEnemyTypeData;

  void Restore(const CurrentDungeonConfig& left, Death::DeathService& deathService);
  void Plan();
  int CountRemaining(const Text& unitType) const;
  void Update();
  void Spawn(const ScheduledSpawn& spawn);

  Units::UnitsService& _unitsService;
  const DungeonGeneratorService& _dungeonGeneratorService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const bool _isRestored;
  std::vector<ScheduledSpawn> _scheduledSpawns;
  std::vector<ScheduledSpawn> _nearSpawns;  // of this frame
  Subscriptions _subscriptions;
};

}  // namespace Features::Dungeon
