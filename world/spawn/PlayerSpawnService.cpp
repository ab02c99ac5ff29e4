/*
 * Drops the hero onto the terrain, spawns him there, then attaches a light to his view if the
 * prefab loads.
 */
#include "world/spawn/PlayerSpawnService.h"

#include "engine/physics/Physics.h"
#include "engine/scene/Template.h"

namespace Features::World {

void PlayerSpawnService::SpawnPlayer(Vector3 position, Vector3 rotation) {
  constexpr float Above = 10, Below = 1;  // metres in which the ground is looked for
  // From a height of 5 the ray runs from 15 down to 4; without a hit the given position stays.
  if (auto ground = Physics::Raycast(position + Up * Above, -Up, Above + Below, Layers::Mask({"Terrain"})))
    position = ground->Point;
  _unitsService.Spawn(_playerConfig.HeroId, _playerConfig.UnitType, position, rotation);

  if (const auto* light = _resourcesService.LoadResource<ObjectTemplate>("Prefabs/HeroLight"))
    Instantiate(light->Root(), _unitsService.GetUnitView(_playerConfig.HeroId).GetTransform());
}

}  // namespace Features::World
