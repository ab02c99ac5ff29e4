#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Calls the hooks of the components at their time. A failing hook is logged, and the others go on.
class ComponentLoop {
public:
  /// Gathers what components hold, so that it ends with them and not with a service that makes them while it is built.
  static LifetimeScope& Lifetimes();

  /// A component is complete and stands in a scene: from now on it has a share in every frame.
  static void Create(Component& component);

  /// Enables or disables a component after something changed on which that depends.
  static void Refresh(Component& component);

  /// The last hooks of a component that is about to be deleted.
  static void End(Component& component);
  /// Leaves out of the coming frames what has ended.
  static void ForgetEnded();

  static void RaiseTrigger(SceneObject& object, Component& collider, bool hasEntered);

private:
  static void StartNew();
  /// Starts what is new and calls a hook of the components that exist when the call begins. A component that does
  /// not override it is left out from then on.
  static void CallEach(std::vector<Component*>& components, std::string_view name, void (Component::*hook)(),
                       bool Component::*isOverridden);
};

}  // namespace Engine
