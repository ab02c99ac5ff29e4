#include "units/hero/JoystickPlayerInput.h"

#include "core/container/Service.h"

namespace Features::Player {

using UIBuilder::WidgetGroup;

JoystickPlayerInput::JoystickPlayerInput(const Units::UnitsService& unitsService,
                                         const HeroUnitSelectionService& heroUnitSelectionService,
                                         UIBuilder::UIBuilderService& uiBuilderService)
    : _joystick(uiBuilderService.BuildWidget<UIJoystick>("JoystickRect", WidgetGroup::HUD)),
      _actionsButtons(
          uiBuilderService.BuildWidget<ActionsButtonsReferenceContainer>("ActionSlots", WidgetGroup::HUD, 2)) {
  _actionsButtons->AttackAction().Button().Pressed.Subscribe(_subscriptions, [this] { OnAction.Raise(); });
  _actionsButtons->InteractionAction().Button().Clicked.Subscribe(_subscriptions, [this] { OnAction2.Raise(); });
  _actionsButtons->SpellActions().at(0)->Button().Clicked.Subscribe(
      _subscriptions, [this, &unitsService, heroId = heroUnitSelectionService.SelectedHeroId()] {
        Vector3 forward = unitsService.GetUnitView(heroId).GetTransform().Forward();
        OnDirectionalAction.Raise({forward.x, forward.z});
      });
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::JoystickPlayerInput>;
