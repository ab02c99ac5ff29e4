#pragma once
#include "core/frame/IApplicationFocusTracker.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Frame.h"

namespace Features::EngineWrappers {

/// The frame as services see it. There is one for the whole run, on a persistent object; services subscribe in their
/// constructors, so their handlers run in the order in which they were built. A failing handler keeps no other from
/// running.
class WorldUpdate : public Component, public IApplicationFocusTracker {
public:
  WorldUpdate();

  /// Once a frame, before the components of the scene.
  Event<> OnUpdate;
  /// Once before each physics step.
  Event<> OnFixedUpdate;
  /// Once a frame, after every update of the scene.
  Event<> OnLateUpdate;
  /// When an editor draws its helping lines; never on a device.
  Event<> DrawGizmos;

private:
  FrameStep _update;
  FrameStep _fixedUpdate;
  FrameStep _lateUpdate;
  Subscriptions _subscriptions;
};

}  // namespace Features::EngineWrappers
