#pragma once
#include "ui/builder/UIBuilderService.h"
#include "units/hero/ActionsButtonsReferenceContainer.h"
#include "units/hero/IPlayerInput.h"
#include "units/hero/UIJoystick.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/registry/UnitsService.h"

namespace Features::Player {

/// A stick for one thumb and a bar of buttons for the other. The hero strikes for as long as his button is held.
class JoystickPlayerInput : public IPlayerInput {
public:
  JoystickPlayerInput(const Units::UnitsService& unitsService, const HeroUnitSelectionService& heroUnitSelectionService,
                      UIBuilder::UIBuilderService& uiBuilderService);

  Vector2 Input() const override { return _joystick ? _joystick->Input() : Vector2(0); }

  ActionsButtonsReferenceContainer& ActionsButtons() const { return *_actionsButtons; }

private:
  Handle<UIJoystick> _joystick;
  Handle<ActionsButtonsReferenceContainer> _actionsButtons;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
