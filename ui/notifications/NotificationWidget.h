#pragma once
#include "engine/base/Curve.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Notifications {

enum class NotificationState { Created, FadingIn, Showing, FadingOut, Finished };

/// One short message: it grows in, stays for a moment and shrinks away.
class NotificationWidget : public Component {
public:
  void Setup(const std::string& text, float duration);
  /// Restarts the display time if the message has exactly this text and is not about to disappear.
  bool TryRenew(const std::string& text, float duration);

  NotificationState State() const { return _state; }

  RECORD(_canvasGroup, _text, _alphaCurve, _height, _heightCurve, _fractionDamping)

protected:
  void Update() override;

private:
  void UpdateState(float deltaTime);
  void UpdateAnimation(float deltaTime);
  void Enter(NotificationState state);
  bool IsAnimationComplete() const { return std::abs(_targetFraction - _fraction) < 0.01f; }

  Handle<CanvasGroup> _canvasGroup;
  Handle<TextLabel> _text;
  Curve _alphaCurve = Curve::Line(0, 1);   // over the fraction
  float _height = 120;                     // of the whole message
  Curve _heightCurve = Curve::Line(0, 1);  // share of the height, over the fraction
  float _fractionDamping = 17;             // damping rate, per second
  float _fraction = 0;                     // from 0, hidden, to 1, fully shown
  float _targetFraction = 1;
  float _showTime = 0;
  float _stateTime = 0;
  NotificationState _state = NotificationState::Created;
};

}  // namespace Features::Notifications
