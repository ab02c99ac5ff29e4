#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Features::Player {

/// What the player wants the hero to do, however he says it.
class IPlayerInput {
public:
  virtual ~IPlayerInput() = default;

  /// The direction to walk in, with length 1, or zero. y leads away from the camera.
  virtual Vector2 Input() const = 0;

  /// Strike. May come in each frame for as long as the player wants it.
  Event<> OnAction;
  /// Turn to whoever or whatever is near.
  Event<> OnAction2;
  /// Use a skill in a direction.
  Event<Vector2> OnDirectionalAction;
};

}  // namespace Features::Player
