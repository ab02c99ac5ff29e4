/*
 * Switches the drawing of the world off and on by swapping the camera's layer mask between zero
 * and the mask kept at creation. Before the mask is cleared, one frame is rendered into a small
 * texture and laid behind the UI; switching back on destroys that picture.
 */
#include "ui/camera/GameCamera.h"

#include "core/helpers/CanvasBuilder.h"
#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/PartField.h"
#include "engine/ui/graphics/RawImage.h"
#include "rendering/postprocessing/PostprocessingController.h"

namespace Features::Camera {

DESCRIBE(GameCamera)

void GameCamera::Created() {
  _camera = &GetObject().Get<Engine::Camera>();
  _postprocessingController = GetObject().Find<Rendering::PostprocessingController>();
  _layers = _camera->Layers &= ~Layers::Mask({"Preview"});  // preview models in windows
}

void GameCamera::SetRenderingLayers(bool isOn) {
  if (isOn == _isRenderingLayers) return;
  // Must come before the mask is cleared, since the snapshot is rendered with the camera's current
  // layers.
  if (!isOn) ShowStill();
  if (isOn && _still) _still->GetObject().Destroy();
  _camera->Layers = isOn ? _layers : 0;
  _isRenderingLayers = isOn;
}

void GameCamera::ShowStill() {
  if (!Graphics::IsRunning()) return;
  constexpr int Softness = 6;  // the snapshot is this many times smaller than the screen on each axis
  // A 1920x1080 screen gives 320x180; the lower bound of 1 prevents a zero-sized texture.
  Vector2Int size = glm::max(Screen::Size() / Softness, Vector2Int(1));
  _camera->Target = std::make_shared<RenderTexture>(size.x, size.y);
  _camera->Render();
  _still = CanvasBuilder::BuildDefaultCanvas(-1);
  auto& image = SceneObject::Make("Still", &_still->GetTransform()).Add<RawImage>();
  image.Picture = Texture(std::exchange(_camera->Target, nullptr));
  image.CatchesPointers = false;
}

void GameCamera::SetPostprocessingEnabled(bool isOn) { _camera->ChainEnabled = isOn; }

}  // namespace Features::Camera
