/*
 * Raises one event shared by all links with the camera of its own object.
 */
#include "items/bag/PreviewCameraLink.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Controllers {

DESCRIBE(PreviewCameraLink)

Event<Handle<Engine::Camera>>& PreviewCameraLink::CameraRegistered() {
  // Built on the first call, so a subscriber may come before any link exists.
  static Event<Handle<Engine::Camera>> event;
  return event;
}

void PreviewCameraLink::Created() {
  CameraRegistered().RaiseGuarded("preview camera", GetObject().Get<Engine::Camera>());
}

}  // namespace Features::Items::Controllers
