#pragma once
#include "engine/render/Camera.h"

namespace Rendering {
class PostprocessingController;
}

namespace Features::Camera {

/// The camera that shows the world, as services reach it.
class IGameCamera {
public:
  virtual ~IGameCamera() = default;

  /// None while there is no scene to look at.
  virtual Engine::Camera* Camera() const = 0;
  /// What finishes its picture, or none.
  virtual Rendering::PostprocessingController* PostprocessingController() const = 0;

  /// Off: the world is not drawn, since a window covers it. The user interface goes on.
  virtual bool IsRenderingLayers() const = 0;
  virtual void SetRenderingLayers(bool isOn) = 0;

  /// Whether the picture goes through the camera's chain of effects.
  virtual void SetPostprocessingEnabled(bool isOn) = 0;
};

}  // namespace Features::Camera
