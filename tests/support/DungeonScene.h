/*
 * Loads the game's own configs once and then builds dungeons from them, one per call of Visit.
 * Each visit has a container of its own for the dungeon's services, while the units live in the
 * shared one, so the two are cleaned up separately.
 */
#pragma once
#include "engine/render/SceneLight.h"
#include "UnitsScene.h"
#include "world/dungeon/DungeonEnemySpawnService.h"
#include "world/WorldClasses.h"

namespace Features::Dungeon {

/// The dungeons and enemies of the real content, without a hero.
class DungeonScene : protected UnitsScene {
public:
  using DungeonGenerationConfigs = DungeonGeneratorService::DungeonGenerationConfigs;

  DungeonScene() {
    World::AddWorldClasses();
    Load<DungeonGenerationConfigs>("DungeonGenerationConfigs");
    Load<Units::UnitsService::UnitsConfig>("UnitsConfig");
    Load<Units::UnitsService::StatsConfig>("StatsConfig");
    Load<Units::UnitsService::RuntimeStatsConfigs>("RuntimeStatsConfigs");
    Load<Network::Shared::Configs::Teams::TeamsConfig>("TeamsConfig");
    Load<Player::PlayerConfig>("PlayerConfig");
    _container.Register<Player::HeroUnitSelectionService>();
    SceneObject::Make("Light").Add<SceneLight>();
  }

  /// Builds a dungeon with its enemies, calls `look`, and destroys it.
  template <class F>
  void Visit(const CurrentDungeonConfig& dungeon, F look) {
    // A child of the shared container: it finds the loaded configs there, but its services end
    // with this visit.
    Core::Container services(&_container);
    services.RegisterInstance(CurrentDungeonConfig(dungeon));
    services.Register<DungeonGeneratorService>();
    services.Register<DungeonEnemySpawnService>();
    look(services.Resolve<DungeonGeneratorService>(), services.Resolve<DungeonEnemySpawnService>());
    // Destroying the root above any one room removes the whole dungeon, so `look` must leave at
    // least one room.
    Scenes::FindFirst<DungeonRoomView>()->GetTransform().Root().GetObject().Destroy();
    services.Dispose();
    // Goes through a copy, because Despawn changes the list of units.
    for (const Units::UnitId& id : std::vector(Get<Units::UnitsService>().Units()))
      Get<Units::UnitsService>().Despawn(id);
    Frame::Run(0);
  }

private:
  template <class TConfig>
  void Load(const char* name) {
    _container.RegisterInstance(LoadConfig<TConfig>(name));
  }
};

}  // namespace Features::Dungeon
