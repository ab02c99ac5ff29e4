#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Deferred destruction: the objects and components destroyed in this frame, which are deleted at its end.
class Ending {
public:
  static void Add(SceneObject& object);
  static void Add(Component& component);

  /// Ends everything that was added, also what is added meanwhile. All of it stays in memory until the last hook has
  /// run.
  static void Finish();

private:
  /// Runs the last hooks of an object and of all below it. Returns whether there were any that had not run.
  static bool End(SceneObject& object);
};

}  // namespace Engine
