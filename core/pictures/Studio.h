#pragma once
#include "engine/base/Color.h"
#include "engine/base/Shapes.h"
#include "engine/scene/SceneObject.h"

namespace Core {

/// Creates the lighting for objects that have no scene of their own. Pitch and yaw give the sun's direction.
void LightStudio(float pitch, float yaw);

/// Lays a square floor of 30 metres.
void LayFloor(Vector3 middle, const Color& color);

/// The bounding box of everything that an object draws.
Bounds MeasureThing(SceneObject& thing);

}  // namespace Core
