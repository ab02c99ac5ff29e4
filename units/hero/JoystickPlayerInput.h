#pragma once
#include "ui/builder/UIBuilderService.h"
#include "units/hero/ActionsButtonsReferenceContainer.h"
#include "units/hero/UIJoystick.h"

namespace Features::Player {

/// What the player wants the hero to do: a stick for one thumb, a bar of buttons for the other.
class JoystickPlayerInput {
public:
  explicit JoystickPlayerInput(UIBuilder::UIBuilderService& uiBuilderService);

  /// Strike: at the press, and in each frame while the button is held.
  Event<> OnAction;
  /// Turn to whoever or whatever is near.
  Event<> OnAction2;

  /// The direction to walk in, with length 1, or zero. y leads away from the camera.
  Vector2 Input() const { return _joystick ? _joystick->Input() : Vector2(0); }

  ActionsButtonsReferenceContainer& ActionsButtons() const { return *_actionsButtons; }

private:
  Handle<UIJoystick> _joystick;
  Handle<ActionsButtonsReferenceContainer> _actionsButtons;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
