#pragma once
#include "engine/base/Curve.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Player {

/// The view of one floating text of ChangeStatTextController. Its template defines its movement and fade, as curves
/// over its lifetime.
class DamageTextEffect : public Component {
public:
  void SetText(std::string text, const Color& color);
  void SetAlpha(float alpha) { _text->Tint.A = alpha; }

  float AnimationDuration() const { return _animationDuration; }
  /// The height over time of a number that drifts aside, and of a word that rises straight.
  const Curve& PositionCurve() const { return _positionCurve; }
  const Curve& StraightPositionCurve() const { return _straightPositionCurve; }
  const Curve& ScaleCurve() const { return _scaleCurve; }
  const Curve& FadeCurve() const { return _fadeCurve; }
  /// The distance moved when the curves are at 1, in canvas units.
  Vector2 MovementDistance() const { return _movementDistance; }
  Vector3 InitialScale() const { return _initialScale; }

  RECORD(_text, _animationDuration, _positionCurve, _straightPositionCurve, _scaleCurve, _fadeCurve, _movementDistance)

protected:
  void Created() override { _initialScale = GetTransform().LocalScale(); }

private:
  Handle<TextLabel> _text;
  float _animationDuration = 1;
  Curve _positionCurve;
  Curve _straightPositionCurve;
  Curve _scaleCurve;
  Curve _fadeCurve;
  Vector2 _movementDistance{0};
  Vector3 _initialScale{1};
};

}  // namespace Features::Player
