#include "units/hero/PlayerInput.h"

#include "core/container/Service.h"
#include "engine/input/Fingers.h"
#include "engine/scene/Scenes.h"

namespace Features::Player {

PlayerInput::PlayerInput() : _controlPad(Scenes::FindFirst<ControlPad>()) {
  if (!_controlPad) throw std::runtime_error("the scene has no control pad");
  Fingers::SetMultiTouch(false);
  _controlPad->Action.Subscribe(_subscriptions, [this] {
    OnAction.Raise();
    OnAction2.Raise();
  });
  _controlPad->DirectionalAction.Subscribe(_subscriptions,
                                           [this](Vector2 direction) { OnDirectionalAction.Raise(direction); });
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::PlayerInput>;
