/*
 * Populates a dungeon with enemies, but creates each living one only when the hero comes near. A
 * new dungeon gets a plan drawn from its config; a left one gets back its spawned enemies at once
 * and its scheduled ones as a plan. Other code can mix in more units. Every frame, `Update` moves
 * the entries near the hero out of `_scheduledSpawns` and spawns them.
 */
#include "world/dungeon/DungeonEnemySpawnService.h"

#include "core/container/Service.h"
#include "core/helpers/Collections.h"
#include "engine/base/Guard.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/navigation/Navigation.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Dungeon {

using Network::AsEngineVector;

namespace {

constexpr float NearGround = 10;  // search radius for the navigation mesh, in metres

bool RoomAvailableToUnitSpawn(const Room& room) { return !room.View->SpawnBounds().empty(); }

/// The rooms that may hold enemies. Every third room of the main branch stays empty, and every second of a side branch.
std::vector<const Room*> GetAllowedRooms(const Branch& main) {
  std::vector<const Room*> allowed, all;
  auto add = [&](const Branch& branch, auto isAllowed) {
    // The index counts rooms without spawn boxes too, so the pattern follows the position in the
    // branch.
    for (size_t i = 0; i < branch.Rooms.size(); i++) {
      const Room* room = branch.Rooms[i];
      if (!RoomAvailableToUnitSpawn(*room)) continue;
      all.push_back(room);
      // End rooms are allowed whatever their index.
      if (room->End || isAllowed(i)) allowed.push_back(room);
    }
  };
  // Leaves out rooms 0, 3, 6 and so on, which includes the first room of the branch.
  add(main, [](size_t i) { return i % 3 != 0; });
  for (const Branch& branch : main.ChildBranches) add(branch, [](size_t i) { return i % 2 != 0; });
  // In a very small dungeon the pattern may exclude everything. Then any room with spawn boxes
  // will do.
  if (!allowed.empty()) return allowed;
  Log::Error("allowed rooms fallback");
  return all;
}

/// The deeper, the more enemies.
float GetRoomWeight(const Room* room) {
  // A room at distance 4 weighs 2, twice as much as one at distance 0; as an end room it weighs
  // 2.4.
  return (static_cast<float>(room->DistanceFromStart) * 0.25f + 1) * (room->End ? 1.2f : 1);
}

/// A random point in the room that is reachable from the start. None when no attempt in its spawn boxes finds one.
std::optional<Vector3> GetRandomRoomPosition(const Room& room, Vector3 start) {
  // Needs a room with at least one spawn box, which `GetAllowedRooms` ensures.
  constexpr int Attempts = 8;
  NavPath way;
  const auto& boxes = room.View->SpawnBounds();
  for (int attempt = 0; attempt < Attempts; attempt++) {
    const SpawnBox& box = boxes[static_cast<size_t>(Random::Range(0, static_cast<int>(boxes.size())))];
    Vector3 place = room.View->GetTransform().Position() + box.Center;
    for (int axis = 0; axis < 3; axis++) place[axis] += Random::Range(-box.Extents[axis], box.Extents[axis]);
    auto ground = Navigation::Nearest(place, NearGround);
    if (!ground) continue;
    Navigation::FindPath(start, *ground, way);
    // The nearest mesh may be an island cut off from the rest, so only a complete path from the
    // start counts.
    if (way.Status == PathStatus::Complete) return ground;
  }
  return {};
}

}  // namespace

// A left dungeon is restored only if both lists are present; otherwise a new plan is made.
DungeonEnemySpawnService::DungeonEnemySpawnService(Units::UnitsService& unitsService,
                                                   const CurrentDungeonConfig& currentDungeonConfig,
                                                   const DungeonGeneratorService& dungeonGeneratorService,
                                                   EngineWrappers::WorldUpdate& worldUpdate,
                                                   const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                                   Death::DeathService& deathService)
    : _unitsService(unitsService),
      _dungeonGeneratorService(dungeonGeneratorService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _isRestored(currentDungeonConfig.Spawned && currentDungeonConfig.Scheduled) {
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &DungeonEnemySpawnService::Update);
  if (_isRestored)
    Restore(currentDungeonConfig, deathService);
  else
    Plan();
}

// Saved positions are snapped to the navigation mesh, and enemies without ground nearby are logged
// and dropped.
void DungeonEnemySpawnService::Restore(const CurrentDungeonConfig& left, Death::DeathService& deathService) {
  auto findGround = [](const auto& enemy) {
    auto ground = Navigation::Nearest(AsEngineVector(enemy.Position), NearGround);
    if (!ground) Log::Error("The enemy {} is left out: there is no ground where it stood", enemy.UnitId);
    return ground;
  };
  for (const auto& enemy : *left.Spawned) {
    auto ground = findGround(enemy);
    if (!ground) continue;
    // Guarded one by one, so that an enemy that fails to spawn doesn't stop the rest from
    // returning.
    Guard(fmt::format("The enemy {} of a left dungeon", enemy.UnitId), [&] {
      _unitsService.Spawn(enemy.UnitId, enemy.UnitTypeId, *ground, {0, Random::Range(0.0f, 360.0f), 0}, enemy.AIType);
      _unitsService.GetRuntimeStats(enemy.UnitId)[Units::RuntimeStatId::Health].Set(static_cast<float>(enemy.Health));
      // The dead are spawned too and then killed without a killer, so that their corpses lie there
      // again.
      if (enemy.Health <= 0) deathService.KillUnit({.Killer = {}, .Unit = enemy.UnitId}, Death::Corpse::Lies);
    });
  }
  for (const auto& enemy : *left.Scheduled)
    if (auto ground = findGround(enemy))
      _scheduledSpawns.push_back({enemy.UnitId, enemy.UnitTypeId, *ground, Vector3(1), enemy.AIType});
}

// First plans the minimum of each type, even if that exceeds `ResultPower`, then draws types by
// weight until their summed power reaches it. The last pick may overshoot: with a target of 10 and
// a power of 3 each, four enemies are planned, for 12.
void DungeonEnemySpawnService::Plan() {
  constexpr int MostPicks = 1000;  // every type may have reached its MaxCount
  const DungeonGenerationConfig& config = _dungeonGeneratorService.Config();
  int power = 0, index = 0;
  // Keyed by address, which works because both loops below refer to the elements of
  // `config.UnitTypes` themselves.
  std::map<const DungeonEnemyTypeData*, int> counts;
  auto plan = [&](const DungeonEnemyTypeData& type) {
    // One index runs across all types, so no two enemies of the same type get the same id here.
    MixInUnitToSpawn(fmt::format("{}{}", type.UnitType, index++), type.UnitType, type.AIConfig);
    power += _unitsService.GetUnitTypeInfo(type.UnitType).Power;
    counts[&type]++;
  };
  for (const DungeonEnemyTypeData& type : config.UnitTypes)
    for (int i = 0; i < type.MinCount; i++) plan(type);
  for (int pick = 0; pick < MostPicks && power < config.ResultPower; pick++) {
    const auto* type = GetByWeights(config.UnitTypes, [](auto& candidate) { return candidate.Weight; });
    if (!type) break;
    // A `MaxCount` of 0 means no limit. A type at its limit is still drawn, which uses up a pick
    // without adding anything.
    if (type->MaxCount == 0 || counts[type] < type->MaxCount) plan(*type);
  }
}

void DungeonEnemySpawnService::MixInUnitToSpawn(const UnitId& unitId, const Text& unitType, const Text& aiConfig) {
  std::vector<const Room*> allowed = GetAllowedRooms(_dungeonGeneratorService.MainBranch());
  // The result points into `allowed`, so that vector must stay alive while it is used.
  const Room* const* room = GetByWeights(allowed, GetRoomWeight);
  auto position =
      room ? GetRandomRoomPosition(**room, _dungeonGeneratorService.PlayerSpawnPoint().Position()) : std::nullopt;
  if (!position) return Log::Error("The enemy {} is left out: there is no ground for it", unitId);
  _scheduledSpawns.push_back({unitId, unitType, OnGround(*position), {0, ToEuler(Random::Rotation()).y, 0}, aiConfig});
}

void DungeonEnemySpawnService::MixInUnitsToSpawn(const Text& unitType, int count, const Text& aiConfig) {
  // A restored dungeon may already hold some of these units, so only the shortfall is added: for a
  // count of 3 with 1 remaining, 2 more.
  for (int i = _isRestored ? CountRemaining(unitType) : 0; i < count; i++)
    MixInUnitToSpawn(Random::Guid(), unitType, aiConfig);
}

// Counts units that are alive as well as those still waiting in the plan. Dead ones don't count.
int DungeonEnemySpawnService::CountRemaining(const Text& unitType) const {
  auto isLiving = [&](const UnitId& id) {
    Units::UnitInstance unit = _unitsService.GetUnitInstance(id);
    return unit.Data.UnitType == unitType && unit.IsAlive();
  };
  return int(std::ranges::count_if(_unitsService.Units(), isLiving) +
             std::ranges::count(_scheduledSpawns, unitType, &ScheduledSpawn::UnitType));
}

void DungeonEnemySpawnService::Update() {
  constexpr float Sight = 20;
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return;
  Vector3 eye = hero->Position();
  auto isNear = [&](const ScheduledSpawn& spawn) {
    Vector3 way = spawn.Position - eye;
    // Compares squares to save a root: within 20 metres means below 400.
    return glm::dot(way, way) < Sight * Sight;
  };
  std::ranges::copy_if(_scheduledSpawns, std::back_inserter(_nearSpawns), isNear);
  // Remove them from the plan first, or a spawn that throws would be retried every frame.
  if (!_nearSpawns.empty()) std::erase_if(_scheduledSpawns, isNear);
  // Runs over a separate list, so a spawn that adds to the plan can't invalidate this loop.
  for (const ScheduledSpawn& spawn : _nearSpawns) Guard(fmt::format("The enemy {}", spawn.Id), [&] { Spawn(spawn); });
  _nearSpawns.clear();
}

void DungeonEnemySpawnService::Spawn(const ScheduledSpawn& spawn) {
  UnitId id = spawn.Id;
  // Finds a free id by counting up. If "Orc0" is taken for the type "Orc", it tries "Orc0" again
  // and then "Orc1".
  for (int number = 0; _unitsService.GetUnitSpawned(id); number++) id = fmt::format("{}{}", spawn.UnitType, number);
  _unitsService.Spawn(id, spawn.UnitType, spawn.Position, spawn.Rotation, spawn.AIType);
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonEnemySpawnService>;
