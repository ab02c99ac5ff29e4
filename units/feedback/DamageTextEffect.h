#pragma once
#include "engine/base/Curve.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Player {

/// What is seen of a number or a word that ChangeStatTextController lets rise. How it moves and fades is for its
/// template to say, in curves over its life.
class DamageTextEffect : public Component {
public:
  void SetText(std::string text, const Color& color);
  void SetAlpha(float alpha) { _text->Tint.A = alpha; }

  float AnimationDuration() const { return _animationDuration; }
  /// How high a number stands that drifts aside, and a word that rises straight.
  const Curve& PositionCurve() const { return _positionCurve; }
  const Curve& StraightPositionCurve() const { return _straightPositionCurve; }
  const Curve& ScaleCurve() const { return _scaleCurve; }
  const Curve& FadeCurve() const { return _fadeCurve; }
  /// The way, in units of the canvas, when the curves stand at 1.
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
