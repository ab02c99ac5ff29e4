#pragma once
#include "ui/camera/IGameCamera.h"

namespace Features::Camera {

/// The camera of a scene: it stands on the object of the Engine::Camera. Each scene has one.
class GameCamera : public Component, public IGameCamera {
public:
  Engine::Camera* Camera() const override { return _camera; }
  Rendering::PostprocessingController* PostprocessingController() const override { return _postprocessingController; }
  bool IsRenderingLayers() const override { return _isRenderingLayers; }
  void SetRenderingLayers(bool isOn) override;
  void SetPostprocessingEnabled(bool isOn) override;

  RECORD()

protected:
  void Created() override;

private:
  Engine::Camera* _camera = nullptr;
  Rendering::PostprocessingController* _postprocessingController = nullptr;
  uint32_t _layers = 0;  // that the scene lets it see
  bool _isRenderingLayers = true;
};

}  // namespace Features::Camera
