/*
 * Shows a camera's view in the RawImage on the same object by giving the camera a render texture
 * of the image's size on screen. Without a camera the image is disabled.
 */
#include "ui/controls/CameraImage.h"

#include "engine/base/Describe.h"

namespace Features::UIControls {

DESCRIBE(CameraImage)

void CameraImage::Show(Engine::Camera* camera) {
  _camera = camera;
  LateUpdate();
}

void CameraImage::LateUpdate() {
  auto& image = GetObject().Get<RawImage>();
  image.SetEnabled(bool(_camera));
  if (!_camera) return;

  Vector2Int size = glm::max(Vector2Int(glm::round(image.GetRect().BoxOnScreen().Size)), Vector2Int(1));
  std::shared_ptr<RenderTexture>& target = _camera->Target;
  // The texture is replaced only when the size has changed.
  if (!target || Vector2Int(target->Width(), target->Height()) != size)
    target = std::make_shared<RenderTexture>(size.x, size.y);
  image.Picture = Texture(target);
}

}  // namespace Features::UIControls
