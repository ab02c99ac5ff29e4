#pragma once
#include "core/context/CurrentDungeonConfig.h"
#include "core/resources/ResourcesService.h"
#include "engine/tasks/Tasks.h"
#include "world/dungeon/DungeonRoomView.h"
#include "world/dungeon/DungeonTemplates.h"
#include "world/dungeon/EntranceView.h"

namespace Features::Dungeon {

/// Builds the dungeon when the scene opens: rooms on a grid, welded together and rotated as a whole, with a navigation
/// mesh and lighting. The same dungeon and seed always give the same rooms. Afterwards it only answers queries.
class DungeonGeneratorService {
public:
  using DungeonGenerationConfigs = Network::Shared::Configs::Generation::Dungeon::DungeonGenerationConfigs;

  DungeonGeneratorService(const DungeonGenerationConfigs& configs, const ResourcesService& resourcesService,
                          const CurrentDungeonConfig& currentDungeonConfig);

  /// Raised when a collider enters the trigger at one end of the dungeon.
  Subscribable<Collider*>& OnEnterEntrance() const { return EntranceOf(RoomType::Entrance).TriggerEnter; }
  Subscribable<Collider*>& OnEnterExit() const { return EntranceOf(RoomType::Exit).TriggerEnter; }

  const DungeonGenerationConfig& Config() const { return _config; }
  /// The seed from which this dungeon can be rebuilt.
  int32_t Seed() const { return _seed; }
  const Branch& MainBranch() const { return _layout.MainBranch(); }
  /// Entrance, exit, the way between them, the side branches.
  const std::deque<Room>& DungeonRooms() const { return _layout.Rooms(); }
  /// Where the hero begins.
  const Transform& PlayerSpawnPoint() const;
  /// Whether the point is close to the entrance or exit trigger.
  bool IsAtWayOut(Vector3 place) const;

private:
  EntranceView& EntranceOf(RoomType type) const;
  void ConstructDungeon(const ResourcesService& resourcesService, const DungeonTemplates& templates);
  void PlaceRooms(const ResourcesService& resourcesService, const DungeonTemplates& templates, Transform& root);
  void Light(const DungeonTemplates& templates, SceneObject& root);

  const DungeonGenerationConfig& _config;
  int32_t _seed;
  DungeonLayout _layout;
  Tasks _tasks;
};

}  // namespace Features::Dungeon
