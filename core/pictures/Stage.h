#pragma once
#include "engine/scene/SceneObject.h"

namespace Core {

/// A floor in neutral light, for viewing one object template that has no scene of its own.
class Stage {
public:
  /// Creates floor and light, and a copy of the template in the middle.
  explicit Stage(const SceneObject& thing);

  /// Places a camera so that the whole object is in view, a little from above.
  void AimCamera(float aspect);

private:
  SceneObject& _thing;
};

}  // namespace Core
