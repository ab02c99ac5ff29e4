#pragma once
#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace Features::Debug {

/// Lets code that is not a component draw gizmos. No scene or service of the game uses it, and the game has no gizmo
/// pass of its own.
class DebugGizmoDrawer : public Component {
public:
  Event<> DrawGizmos;

  /// The one drawer. It is created on first use and survives scene loads.
  static DebugGizmoDrawer& Debug();

  /// To be called by a tool's gizmo pass.
  void OnDrawGizmos() { DrawGizmos.RaiseGuarded("DrawGizmos"); }
};

}  // namespace Features::Debug
