#pragma once
#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"

namespace Features::Items {

/// Lets things jump onto the ground: they rise a little, spin, and drop to where they lie.
class DropAnimationController {
public:
  /// Ends when the thing lies. It is to be run by something that goes with the thing, such as its own tasks.
  Task<> Play(Handle<Transform> thing) const;
};

}  // namespace Features::Items
