#pragma once
#include "engine/render/Light.h"
#include "engine/render/SceneLight.h"
#include "engine/tasks/Task.h"

namespace Features::Dungeon {

/// The places in a room, seen from its middle, at which the light is measured that falls on whoever stands there.
std::vector<Vector3> ProbesOfRoom(Vector2 roomSize);

/// Paints the light probes of a scene with the lights of its rooms: the first ones at once, the others one a frame.
/// Probes far from any ground stay black.
Task<> CalculateLightProbes(Handle<SceneLight> scene, std::vector<Handle<Light>> lights);

}  // namespace Features::Dungeon
