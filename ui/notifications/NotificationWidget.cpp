/*
 * Takes one message through its states. UpdateState picks the state and the target fraction, and
 * UpdateAnimation moves the fraction there and derives height and alpha from it. The widget stays
 * in Finished until NotificationsContainer destroys it.
 */
#include "ui/notifications/NotificationWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Notifications {

DESCRIBE(NotificationWidget)

void NotificationWidget::Setup(const std::string& text, float duration) {
  _text->Text = text;
  _showTime = duration;
  _state = NotificationState::Created;
  // Leaves Created at once, so the fraction 0 is applied before the first Update.
  UpdateState(0);
}

bool NotificationWidget::TryRenew(const std::string& text, float duration) {
  // Relies on the order of the enum: FadingOut and Finished come after Showing.
  if (_state > NotificationState::Showing || _text->Text != text) return false;
  _showTime = duration;
  // While fading in there is nothing to reset, as Enter zeroes the time when Showing begins.
  if (_state == NotificationState::Showing) _stateTime = 0;
  return true;
}

void NotificationWidget::Update() {
  UpdateState(Clock::Delta());
  if (!IsAnimationComplete()) UpdateAnimation(Clock::Delta());
}

void NotificationWidget::Enter(NotificationState state) {
  _state = state;
  _stateTime = 0;
}

void NotificationWidget::UpdateState(float deltaTime) {
  _stateTime += deltaTime;
  switch (_state) {
    case NotificationState::Created:
      _fraction = 0;
      UpdateAnimation(0);
      _targetFraction = 1;
      return Enter(NotificationState::FadingIn);
    case NotificationState::FadingIn:
      if (IsAnimationComplete()) Enter(NotificationState::Showing);
      return;
    case NotificationState::Showing:
      if (_stateTime < _showTime) return;
      _targetFraction = 0;
      return Enter(NotificationState::FadingOut);
    case NotificationState::FadingOut:
      if (IsAnimationComplete()) Enter(NotificationState::Finished);
      return;
    case NotificationState::Finished:
      return;
  }
}

void NotificationWidget::UpdateAnimation(float deltaTime) {
  // At 60 frames per second each step covers about 17 / 60 = 0.28 of the remaining way. The clamp
  // keeps frames longer than 1/17 second from overshooting. The steps shrink towards the target,
  // hence the 0.01 tolerance in IsAnimationComplete.
  _fraction += (_targetFraction - _fraction) * Clamp01(_fractionDamping * deltaTime);
  RectTransform& rect = RectTransform::Of(GetObject());
  rect.SetSizeDelta({rect.SizeDelta().x, _height * Clamp01(_heightCurve.Evaluate(_fraction))});
  _canvasGroup->Alpha = _alphaCurve.Evaluate(_fraction);
}

}  // namespace Features::Notifications
