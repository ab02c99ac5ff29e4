#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Features::Player {

/// The player's commands to the hero, independent of the control scheme.
class IPlayerInput {
public:
  virtual ~IPlayerInput() = default;

  /// The direction to walk in, with length 1, or zero. y leads away from the camera.
  virtual Vector2 Input() const = 0;

  /// Attack. May be raised in every frame while the player holds the button.
  Event<> OnAction;
  /// Interact with whatever is near.
  Event<> OnAction2;
  /// Use a skill in a direction.
  Event<Vector2> OnDirectionalAction;
};

}  // namespace Features::Player
