#pragma once
#include "engine/render/Light.h"
#include "engine/render/SceneLight.h"
#include "engine/tasks/Task.h"

namespace Features::Dungeon {

/// The positions of a room's light probes, relative to its centre.
std::vector<Vector3> ProbesOfRoom(Vector2 roomSize);

/// Adds the rooms' lights to a scene's light probes: the first few at once, then one light per frame. Probes far from
/// the navigation mesh stay black.
Task<> CalculateLightProbes(Handle<SceneLight> scene, std::vector<Handle<Light>> lights);

}  // namespace Features::Dungeon
