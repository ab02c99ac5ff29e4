#include "ui/camera/GameCamera.h"

#include "engine/scene/Layers.h"
#include "engine/scene/PartField.h"
#include "rendering/postprocessing/PostprocessingController.h"

namespace Features::Camera {

DESCRIBE(GameCamera)

void GameCamera::Created() {
  _camera = &GetObject().Get<Engine::Camera>();
  _postprocessingController = GetObject().Find<Rendering::PostprocessingController>();
  _layers = _camera->Layers &= ~Layers::Mask({"Preview"});  // figures that windows show
}

void GameCamera::SetRenderingLayers(bool isOn) {
  _camera->Layers = isOn ? _layers : 0;
  _isRenderingLayers = isOn;
}

void GameCamera::SetPostprocessingEnabled(bool isOn) { _camera->ChainEnabled = isOn; }

}  // namespace Features::Camera
