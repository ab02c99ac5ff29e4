/*
 * Registers two kinds of pictures: a sheet with all the rooms of a land, and a view from above of
 * each single dungeon. Nothing is built at registration; the stored callbacks open the dungeon
 * scene, fill it and then place its camera. The sheets instantiate templates directly, whereas the
 * dungeon views run the generator and keep its result in a component of the scene.
 */
#include "world/gallery/DungeonPictures.h"

#include "core/pictures/Pictures.h"
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "world/dungeon/DungeonMapService.h"

namespace Features::Dungeon {

namespace {

/// Owns a dungeon for the lifetime of its scene.
class DungeonKeeper : public Component {
public:
  const DungeonGeneratorService& Build(const Text& id, int32_t seed) {
    _dungeon.emplace(_configs, _resourcesService, CurrentDungeonConfig{.Id = id, .Seed = seed});
    return *_dungeon;
  }

private:
  // Members are initialized in this order: the configurations are loaded through the serializer,
  // so it has to exist first.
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
  // The map service is a temporary used just for the bounds, while the dungeon itself stays with
  // the keeper.
  Bounds box = DungeonMapService(keeper.Build(id, static_cast<int32_t>(Pictures::Seed()))).Bounds();

  constexpr float Pitch = 70;
  auto& camera = *Scenes::FindFirst<Engine::Camera>();
  float distance = box.Extents.x / std::tan(camera.FieldOfView / 2 / DegreesPerRadian);
  Quaternion turn = FromEuler({Pitch, 0, 0});
  // Steps back from the centre against the view direction, which keeps the dungeon in the middle
  // of the picture at any pitch.
  camera.GetTransform().SetPose(box.Center - turn * Forward * distance, turn);
  camera.Far = distance * 2;
}

/// All rooms of a land side by side, as the player's camera looks at them, with the hero in each for comparison.
void ShowRooms(const std::string& land) {
  Pictures::Show("Scenes/Dungeon");
  const auto& templates = *Assets::Load<DungeonTemplates>("Prefabs/Dungeons/" + land);
  templates.LightScene(land);
  constexpr int Columns = 7;
  constexpr float Wide = 27, Deep = 33, Pitch = 50;
  int count = 0;
  for (const auto& set : templates.RoomsPrefabs)
    for (const Text& path : set.Templates) {
      // Skipped before counting, so that impossible neighbour masks leave no gaps in the grid.
      if (path.IsNoneOrEmpty()) continue;
      // Rows of seven run away along negative z: the ninth room, with a count of 8, stands at x 27
      // and z -33.
      Vector3 place{float(count % Columns) * Wide, 0, -float(count / Columns) * Deep};
      count++;
      Instantiate(*Assets::Load<DungeonRoomView>(path.View()), Placement(place, FromEuler({})));
      Instantiate(Assets::Load<ObjectTemplate>("Models/Units/Hero")->Root(), Placement(place, FromEuler({0, 160, 0})));
    }
  auto& camera = *Scenes::FindFirst<Engine::Camera>();
  camera.FieldOfView = 10;  // from far away, so that all are seen from the same side
  // The factor 16/9 turns the vertical view angle into the width of a wide picture. One extra
  // column leaves a margin of half a cell on each side: 108 / (0.0875 * 16 / 9) is about 694.
  float distance = ((Columns + 1) * Wide / 2) / (std::tan(camera.FieldOfView / 2 / DegreesPerRadian) * 16 / 9);
  // The integer division yields the last row's index: 16 rooms reach row 2, so the middle lies at
  // x 81 and z -33.
  Vector3 middle{(Columns - 1) * Wide / 2, 0, -float((count - 1) / Columns) * Deep / 2};
  Quaternion turn = FromEuler({Pitch, 0, 0});
  camera.GetTransform().SetPose(middle - turn * Forward * distance, turn);
  camera.Far = distance * 2;
}

}  // namespace

void AddDungeonPictures() {
  // Capitalized here because the name becomes part of the settings' path; the dungeon ids below
  // are in lower case.
  for (const char* land : {"Cellar", "Crypt", "Mine"})
    Pictures::Add(fmt::format("Sheets.Rooms.{}", land), [land] { ShowRooms(land); });
  for (const char* land : {"cellar", "crypt", "mine"})
    for (int number = 1; number <= 4; number++) {
      Text id = fmt::format("{}_{}", land, number);
      // The id is captured by value, as the callback outlives this pass of the loop.
      Pictures::Add(fmt::format("Dungeon.{}", id), [id] { Show(id); });
    }
}

}  // namespace Features::Dungeon
