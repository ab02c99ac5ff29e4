#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/graphics/RawImage.h"

namespace Features::UIControls {

/// Shows a camera's view in the RawImage on the same object, at screen resolution. The background is transparent if the
/// camera's clear colour is. Windows use it to show the models of a PreviewScene.
class CameraImage : public Component {
public:
  /// The camera renders only to this image from now on. With a null or destroyed camera the image shows nothing.
  void Show(Engine::Camera* camera);
  bool IsShowing() const { return bool(_camera); }

  RECORD()

protected:
  void LateUpdate() override;

private:
  Handle<Engine::Camera> _camera;
};

}  // namespace Features::UIControls
