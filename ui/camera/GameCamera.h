#pragma once
#include "engine/ui/Canvas.h"
#include "ui/camera/IGameCamera.h"

namespace Features::Camera {

/// The camera of a scene: it stands on the object of the Engine::Camera. Each scene has one.
///
/// While it does not draw the world, a small picture of it as it was lies below the user interface. So every window
/// that covers the screen has the darkened world around it, whatever the form of the screen.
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
  void ShowStill();

  Engine::Camera* _camera = nullptr;
  Rendering::PostprocessingController* _postprocessingController = nullptr;
  uint32_t _layers = 0;  // that the scene lets it see
  bool _isRenderingLayers = true;
  Handle<Canvas> _still;
};

}  // namespace Features::Camera
