#pragma once
#include "engine/base/Event.h"
#include "engine/render/Camera.h"

namespace Features::Items::Controllers {

/// Announces the camera on its own object when a preview scene is loaded. No service subscribes: a window finds the
/// camera of its own scene through PreviewScene.
class PreviewCameraLink : public Component {
public:
  static Event<Handle<Engine::Camera>>& CameraRegistered();

  RECORD()

protected:
  void Created() override;
};

}  // namespace Features::Items::Controllers
