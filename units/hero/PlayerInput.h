#pragma once
#include "units/hero/ControlPad.h"
#include "units/hero/IPlayerInput.h"

namespace Features::Player {

/// One thumb on the ControlPad of the scene. A tap is both actions: the hero turns to whoever is near, or strikes. No
/// scene uses it: they all take JoystickPlayerInput.
class PlayerInput : public IPlayerInput {
public:
  /// Fails when the scene has no pad.
  PlayerInput();

  Vector2 Input() const override { return _controlPad ? _controlPad->Input() : Vector2(0); }

private:
  Handle<ControlPad> _controlPad;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
