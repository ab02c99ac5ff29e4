/*
 * Turns on the depth texture when created; its object needs a `Camera`.
 */
#include "rendering/DepthCamera.h"

#include "engine/render/Camera.h"
#include "engine/scene/PartField.h"

namespace Rendering {

DESCRIBE(DepthCamera)

void DepthCamera::Created() { GetObject().Get<Camera>().DepthTexture = true; }

}  // namespace Rendering
