/*
 * Registers twelve named pictures, four dungeons for each of three lands, and builds a dungeon
 * when its picture is shown. Showing one opens the dungeon scene, lets a component in that scene
 * own the generated dungeon, and aims the scene's camera at the dungeon's bounds.
 */
#include "world/dungeon/DungeonPictures.h"

#include "core/pictures/Pictures.h"
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "world/dungeon/DungeonMapService.h"

namespace Features::Dungeon {

namespace {

/// Keeps a dungeon for as long as the scene in which it stands.
class DungeonKeeper : public Component {
public:
  // The reference points into the keeper's own storage: another call destroys the earlier dungeon
  // and leaves the old reference dangling.
  const DungeonGeneratorService& Build(const Text& id, int32_t seed) {
    _dungeon.emplace(_configs, _resourcesService, CurrentDungeonConfig{.Id = id, .Seed = seed});
    return *_dungeon;
  }

private:
  // Must stay above the configurations, whose initializer uses it; the dungeon stays last so that
  // it is destroyed before what it was built from.
  JsonSerializationService _json;
  const DungeonGeneratorService::DungeonGenerationConfigs _configs =
      ConfigurationService(_json).LoadConfig<DungeonGeneratorService::DungeonGenerationConfigs>(
          "DungeonGenerationConfigs");
  ResourcesService _resourcesService;
  std::optional<DungeonGeneratorService> _dungeon;
};

void Show(const Text& id) {
  Pictures::Show("Scenes/Dungeon");
  auto& keeper = SceneObject::Make("Dungeon Keeper").Add<DungeonKeeper>();
  Bounds box = DungeonMapService(keeper.Build(id, static_cast<int32_t>(Pictures::Seed()))).Bounds();

  constexpr float Pitch = 70;
  auto& camera = *Scenes::FindFirst<Engine::Camera>();
  // Half the box's width over the tangent of half the view angle: 50 metres at 60 degrees gives
  // about 87.
  float distance = box.Extents.x / std::tan(camera.FieldOfView / 2 / DegreesPerRadian);
  Quaternion turn = FromEuler({Pitch, 0, 0});
  camera.GetTransform().SetPose(box.Center - turn * Forward * distance, turn);
  camera.Far = distance * 2;
}

}  // namespace

void AddDungeonPictures() {
  for (const char* land : {"cellar", "crypt", "mine"})
    for (int number = 1; number <= 4; number++) {
      Text id = fmt::format("{}_{}", land, number);
      Pictures::Add(fmt::format("Dungeon.{}", id), [id] { Show(id); });
    }
}

}  // namespace Features::Dungeon
