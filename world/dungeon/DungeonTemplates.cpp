/*
 * Turns a room's type and neighbour mask into a template path, and applies a land's look to the
 * open scene. The lookup works on the loaded settings alone, while the lighting changes whichever
 * camera, sun, scene light and postprocessing it finds and skips those that are absent.
 */
#include "world/dungeon/DungeonTemplates.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Model.h"
#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/SceneLight.h"
#include "engine/scene/Scenes.h"
#include "rendering/postprocessing/PostprocessingController.h"

namespace Features::Dungeon {

DESCRIBE(DungeonTemplates::RoomTemplates)
DESCRIBE(DungeonTemplates)

const Text& DungeonTemplates::Find(RoomType type, int neighbourMask) const {
  auto find = [&](RoomType wanted) -> const Text& {
    auto set = std::ranges::find(RoomsPrefabs, wanted, &RoomTemplates::Type);
    if (set == RoomsPrefabs.end())
      throw std::runtime_error(fmt::format("a set of rooms lacks the type {}", EnumName(wanted)));
    // Static because a reference to it is returned. A negative mask becomes a huge index in the
    // cast below and so ends here as well.
    static const Text none;
    auto place = static_cast<size_t>(neighbourMask);
    return place < set->Templates.size() ? set->Templates[place] : none;
  };
  const Text& room = find(type);
  if (!room.IsNoneOrEmpty()) return room;
  Log::Error("template not found {} for room type {}, base fallback", neighbourMask, EnumName(type));
  // This may still be empty if the plain rooms lack the mask too, and it throws if the settings
  // have no plain rooms at all.
  return find(RoomType::Room);
}

void DungeonTemplates::LightScene(std::string_view land) const {
  if (auto* camera = Scenes::FindFirst<Engine::Camera>()) camera->ClearColor = Background;
  // Only the first light found is examined: if it is not directional, no light is tinted.
  if (auto* sun = Scenes::FindFirst<Engine::Light>(); sun && sun->Type == LightType::Directional) sun->Tint = Sun;
  if (SceneLight* light = SceneLight::Current()) {
    light->Ambient = Ambient;
    light->Sky = Sky;
  }
  if (auto* picture = Scenes::FindFirst<Rendering::PostprocessingController>())
    picture->Settings().Lut = Assets::Load<TextureData>(fmt::format("Textures/Grades/{}", land));
}

void DungeonTemplates::Prepare() const {
  for (const RoomTemplates& set : RoomsPrefabs)
    for (const Text& room : set.Templates)
      if (!room.IsNoneOrEmpty()) Assets::Prepare<Model>(room.View());
}

}  // namespace Features::Dungeon
