/*
 * Takes a square picture with a temporary camera that looks straight down, reads it back and then
 * destroys the camera's object.
 */
#include "rendering/captures/MiniMapRendering.h"

#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"

namespace Rendering::MiniMapRendering {

TextureData RenderMinimap(Vector3 position, const Bounds& bounds) {
  constexpr int size = 512;
  SceneObject& object = SceneObject::Make("Minimap Camera");
  auto& camera = object.Add<Camera>();
  camera.SetEnabled(false);  // rendered only by the explicit call below
  camera.FieldOfView = 35;
  camera.Layers = ~Layers::Mask({"Plants"});
  camera.Target = std::make_shared<RenderTexture>(size, size);
  // Half the width divided by the tangent of half the view angle. With Extents.x = 50, this is 50
  // / tan(17.5°), about 158.6 above `position`, and Far becomes 208.6.
  float height = bounds.Extents.x / std::tan(glm::radians(camera.FieldOfView / 2));
  camera.Far = height + 50;
  object.GetTransform().SetPose(position + Up * height, FromEuler({90, 0, 0}));
  camera.Render();
  TextureData picture = Graphics::Read(camera.Target);
  object.Destroy();
  return picture;
}

}  // namespace Rendering::MiniMapRendering
