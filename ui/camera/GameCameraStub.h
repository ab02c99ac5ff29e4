#pragma once
#include "ui/camera/IGameCamera.h"

namespace Features::Camera {

/// A stand-in for the camera while there is no scene: it only stores whether the world is drawn.
class GameCameraStub : public IGameCamera {
public:
  Engine::Camera* Camera() const override { return nullptr; }
  Rendering::PostprocessingController* PostprocessingController() const override { return nullptr; }
  bool IsRenderingLayers() const override { return _isRenderingLayers; }
  void SetRenderingLayers(bool isOn) override { _isRenderingLayers = isOn; }
  void SetPostprocessingEnabled(bool) override {}

private:
  bool _isRenderingLayers = false;
};

}  // namespace Features::Camera
