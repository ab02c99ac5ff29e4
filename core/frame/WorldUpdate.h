#pragma once
#include "core/frame/IApplicationFocusTracker.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Frame.h"

namespace Features::EngineWrappers {

/// The per-frame events for services. There is one instance for the whole run, on a persistent object; services
/// subscribe in their constructors, so their handlers run in the order in which they were built. If a handler throws,
/// the others still run.
class WorldUpdate : public Component, public IApplicationFocusTracker {
public:
  WorldUpdate();

  /// Once a frame, before the components of the scene.
  Event<> OnUpdate;
  /// Once before each physics step.
  Event<> OnFixedUpdate;
  /// Once a frame, after every update of the scene.
  Event<> OnLateUpdate;
  /// For an editor's debug drawing. The game never raises it.
  Event<> DrawGizmos;

private:
  FrameStep _update;
  FrameStep _fixedUpdate;
  FrameStep _lateUpdate;
  Subscriptions _subscriptions;
};

}  // namespace Features::EngineWrappers
