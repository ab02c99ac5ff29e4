#pragma once
#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"

namespace Features::Items {

/// The drop animation: an object rises a little, spins, and falls to its position on the ground.
class DropAnimationController {
public:
  /// Finishes when the object has landed. The coroutine must be stopped if the object is destroyed, for example by
  /// running it in the object's own tasks.
  Task<> Play(Handle<Transform> thing) const;
};

}  // namespace Features::Items
