#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Calls the hooks of the components at their time. If a hook throws, the exception is logged and the others still run.
class ComponentLoop {
public:
  /// The scope for components' subscriptions and tasks, so that they end with the component and not with a service
  /// whose constructor creates it.
  static LifetimeScope& Lifetimes();

  /// Called when a component is fully set up and in a scene: from now on it takes part in every frame.
  static void Create(Component& component);

  /// Enables or disables a component after its own flag or its object's activity has changed.
  static void Refresh(Component& component);

  /// The last hooks of a component that is about to be deleted.
  static void End(Component& component);
  /// Removes the ended components from the per-frame lists.
  static void ForgetEnded();

  static void RaiseTrigger(SceneObject& object, Component& collider, bool hasEntered);

private:
  static void StartNew();
  /// Starts the new components and calls a hook of the components that exist when the call begins. A component that
  /// does not override it is left out from then on.
  static void CallEach(std::vector<Component*>& components, std::string_view name, void (Component::*hook)(),
                       bool Component::*isOverridden);
};

}  // namespace Engine
