#pragma once
#include "engine/render/Camera.h"

namespace Rendering {
class PostprocessingController;
}

namespace Features::Camera {

/// The interface through which services use the world camera.
class IGameCamera {
public:
  virtual ~IGameCamera() = default;

  /// Null while there is no scene.
  virtual Engine::Camera* Camera() const = 0;
  /// The camera's post-processing, or null.
  virtual Rendering::PostprocessingController* PostprocessingController() const = 0;

  /// Off: the world is not drawn, since a window covers it. The UI still is.
  virtual bool IsRenderingLayers() const = 0;
  virtual void SetRenderingLayers(bool isOn) = 0;

  /// Turns the camera's post-processing on or off.
  virtual void SetPostprocessingEnabled(bool isOn) = 0;
};

}  // namespace Features::Camera
