#pragma once
#include "engine/base/Shapes.h"
#include "engine/scene/SceneObject.h"

namespace Core {

/// Puts up the light in which things are shown that bring no scene of their own. The sun looks down by a pitch.
void LightStudio(float pitch, float yaw);

/// The box that holds everything that is drawn of a thing.
Bounds MeasureThing(SceneObject& thing);

}  // namespace Core
