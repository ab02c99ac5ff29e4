#pragma once
#include "units/hero/ControlPad.h"
#include "units/hero/IPlayerInput.h"

namespace Features::Player {

/// One-thumb input from the scene's ControlPad. A tap raises both actions: the hero interacts with whatever is near, or
/// attacks. No scene uses it: they all use JoystickPlayerInput.
class PlayerInput : public IPlayerInput {
public:
  /// Throws when the scene has no pad.
  PlayerInput();

  Vector2 Input() const override { return _controlPad ? _controlPad->Input() : Vector2(0); }

private:
  Handle<ControlPad> _controlPad;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
