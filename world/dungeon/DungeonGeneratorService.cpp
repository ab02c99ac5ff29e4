/*
 * Turns a configuration and a seed into a standing dungeon. The layout chooses the cells while the
 * members are initialised; the constructor body then places a room on each cell, turns the whole,
 * and adds navigation and light. PlaceRooms stores each instance in the View pointer of its Room,
 * and the queries for entrance, exit and spawn point go through that pointer, so they work only
 * once the rooms are placed.
 */
#include "world/dungeon/DungeonGeneratorService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/navigation/Navigation.h"
#include "engine/render/SceneLight.h"
#include "engine/render/StaticMeshes.h"
#include "engine/scene/Template.h"
#include "shared/rules/Lookup.h"
#include "world/dungeon/LightProbes.h"
#include "world/dungeon/WeldVertices.h"

namespace Features::Dungeon {

// Members are initialised in the order of their declaration, and _layout reads _config and _seed,
// so it must stay declared after them. A given seed is reused, even if it is 0; otherwise a new
// one is drawn.
DungeonGeneratorService::DungeonGeneratorService(const DungeonGenerationConfigs& configs,
                                                 const ResourcesService& resourcesService,
                                                 const CurrentDungeonConfig& currentDungeonConfig)
    : _config(Backend::Shared::Services::Get(configs.Data, &DungeonGenerationConfig::Id, currentDungeonConfig.Id)),
      _seed(currentDungeonConfig.Seed ? *currentDungeonConfig.Seed
                                      : Random::Range(0, std::numeric_limits<int32_t>::max())),
      _layout(_config, _seed) {
  ConstructDungeon(resourcesService, resourcesService.NeedResource<DungeonTemplates>(_config.TemplatesPath.View()));
}

EntranceView& DungeonGeneratorService::EntranceOf(RoomType type) const {
  return std::ranges::find(_layout.Rooms(), type, &Room::Type)->View->GetObject().Get<EntranceView>();
}

// Falls back to the entrance object itself when its view names no spawn place.
const Transform& DungeonGeneratorService::PlayerSpawnPoint() const {
  const Transform* place = EntranceOf(RoomType::Entrance).SpawnTransform();
  return place ? *place : EntranceOf(RoomType::Entrance).GetTransform();
}

// The trigger's centre is local to its object, so it is converted to world space, which includes
// the turn of the dungeon. From the centre to the middle of a side is 2.5 m, so a point up to 1 m
// outside that side still counts.
bool DungeonGeneratorService::IsAtWayOut(Vector3 place) const {
  constexpr float Near = 3.5f;  // metres from the centre of the trigger, which is 5 wide
  return std::ranges::any_of(std::array{RoomType::Entrance, RoomType::Exit}, [&](RoomType type) {
    const auto& zone = EntranceOf(type).GetObject().Get<Collider>();
    return glm::length(OnGround(zone.GetTransform().PointToWorld(zone.Center()) - place)) < Near;
  });
}

void DungeonGeneratorService::ConstructDungeon(const ResourcesService& resourcesService,
                                               const DungeonTemplates& templates) {
  SceneObject& root = SceneObject::Make("Dungeon");
  // Rooms are placed while the root is unrotated, so plain grid positions suffice; the root then
  // carries them along when it turns. The navigation mesh is built after the turn, so that it
  // matches the final positions.
  PlaceRooms(resourcesService, templates, root.GetTransform());
  root.GetTransform().SetRotation(FromEuler({0, _layout.Turn(), 0}));
  Navigation::BuildSurface(root);
  MergeMeshes(root);  // after the navigation mesh, which would otherwise get all geometry twice
  // The rock around comes last, so that it is drawn only where no room covers it.
  Instantiate(resourcesService.NeedResource<ObjectTemplate>("Prefabs/World/Depths").Root(), root.GetTransform());
  Light(templates, root);
}

void DungeonGeneratorService::PlaceRooms(const ResourcesService& resourcesService, const DungeonTemplates& templates,
                                         Transform& root) {
  std::vector<MeshFilter*> floors;
  for (Room& room : _layout.Rooms()) {
    // The mask depends on the neighbouring cells, which is possible here because the layout is
    // complete before the first room is placed.
    const Text& path = templates.Find(room.Type, _layout.NeighbourMask(room));
    const SceneObject& original = resourcesService.NeedResource<ObjectTemplate>(path.View()).Root();
    const auto* view = original.Find<DungeonRoomView>();
    if (!view) {
      Log::Error("no room view script on {}", original.Name());
      throw std::runtime_error(fmt::format("the room {} cannot be placed", path));
    }
    room.View = &Instantiate(*view, root);
    // Subtracting the start row puts the entrance at the origin. With start row 2, the room at (3,
    // 1) lands 3 room sizes along x and -1 along z.
    Vector2 place = Vector2(room.Position - Vector2Int(0, _layout.StartRow())) * templates.RoomsSize;
    room.View->GetTransform().SetPosition({place.x, 0, place.y});
    floors.push_back(&room.View->Main());
  }
  // Runs after the loop because it needs the floors of all rooms in their places.
  WeldVertices(floors);
}

void DungeonGeneratorService::Light(const DungeonTemplates& templates, SceneObject& root) {
  std::string_view path = _config.TemplatesPath.View();
  // The name is the last part of the path: "a/b/c" gives "c". Without a slash, rfind returns npos,
  // npos + 1 wraps to 0, and the whole path is used.
  templates.LightScene(path.substr(path.rfind('/') + 1));
  SceneLight* light = SceneLight::Current();
  if (!light) return;

  // Static geometry gets one uniform probe: blending the probes once per large mesh would show seams between meshes.
  auto even = std::make_shared<const std::vector<LightProbe>>(1, light->AmbientProbe());
  for (MeshRenderer* renderer : root.FindAllInChildren<MeshRenderer>()) renderer->CustomProbes = even;

  std::vector<Vector3> places;
  std::vector<Handle<Engine::Light>> lamps;
  for (const Room& room : _layout.Rooms()) {
    // Probe places are given per room and converted to world space, so the root must have its
    // final rotation by now.
    for (Vector3 place : ProbesOfRoom(templates.RoomsSize))
      places.push_back(room.View->GetTransform().PointToWorld(place));
    lamps.insert(lamps.end(), room.View->Lights().begin(), room.View->Lights().end());
  }
  light->PlaceProbes(std::move(places));
  _tasks.Run(CalculateLightProbes(*light, std::move(lamps)));
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonGeneratorService>;
