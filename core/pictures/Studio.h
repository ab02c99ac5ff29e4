#pragma once
#include "engine/base/Color.h"
#include "engine/base/Shapes.h"
#include "engine/scene/SceneObject.h"

namespace Core {

/// Puts up the light in which things are shown that bring no scene of their own. The sun looks down by a pitch.
void LightStudio(float pitch, float yaw);

/// Lays a square floor of 30 metres.
void LayFloor(Vector3 middle, const Color& color);

/// The box that holds everything that is drawn of a thing.
Bounds MeasureThing(SceneObject& thing);

}  // namespace Core
