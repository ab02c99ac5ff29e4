#pragma once
#include "engine/ui/Canvas.h"
#include "ui/camera/IGameCamera.h"

namespace Features::Camera {

/// The camera of a scene, on the same object as the Engine::Camera. Each scene has one.
///
/// While it does not draw the world, a low-resolution snapshot of the world is shown behind the UI. So every
/// full-screen window has the darkened world around it, whatever the aspect ratio.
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
  uint32_t _layers = 0;  // the layer mask set by the scene
  bool _isRenderingLayers = true;
  Handle<Canvas> _still;
};

}  // namespace Features::Camera
