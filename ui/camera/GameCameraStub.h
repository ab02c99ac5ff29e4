#pragma once
#include "ui/camera/IGameCamera.h"

namespace Features::Camera {

/// Stands for the camera while there is no scene: it only remembers what it is told.
class GameCameraStub : public IGameCamera {
public:
  Engine::Camera* Camera() const override { return nullptr; }
  Rendering::PostprocessingController* PostprocessingController() const override { return nullptr; }
  bool IsRenderingLayers() const override { return _isRenderingLayers; }
  void SetRenderingLayers(bool isOn) override { _isRenderingLayers = isOn; }
  void SetPostprocessingEnabled(bool isOn) override { _isPostprocessingEnabled = isOn; }

  bool IsPostprocessingEnabled() const { return _isPostprocessingEnabled; }

private:
  bool _isRenderingLayers = false;
  bool _isPostprocessingEnabled = false;
};

}  // namespace Features::Camera
