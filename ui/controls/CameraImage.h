#pragma once
#include "engine/render/Camera.h"
#include "engine/ui/graphics/RawImage.h"

namespace Features::UIControls {

/// Shows in the RawImage beside it what a camera sees, as sharp as the screen. Where the camera sees nothing, what lies
/// behind the image shows, if the camera's clear colour is transparent. So windows show figures of a scene beside the
/// open one, see PreviewScene.
class CameraImage : public Component {
public:
  /// The camera draws for this image alone from now on. None, or one that is gone: the image shows nothing.
  void Show(Engine::Camera* camera);
  bool IsShowing() const { return bool(_camera); }

  RECORD()

protected:
  void LateUpdate() override;

private:
  Handle<Engine::Camera> _camera;
};

}  // namespace Features::UIControls
