#pragma once
#include "engine/scene/SceneObject.h"

namespace Core {

/// A floor in plain light, for looking at one thing: an object template that brings no scene of its own.
class Stage {
public:
  /// Puts up floor and light, and a copy of the template in the middle.
  explicit Stage(const SceneObject& thing);

  /// Places a camera so that the whole thing is in view, a little from above.
  void AimCamera(float aspect);

private:
  SceneObject& _thing;
};

}  // namespace Core
