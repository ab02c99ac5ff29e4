#pragma once
#include "engine/animation/Animator.h"
#include "engine/scene/Handle.h"

namespace Features::Bosses {

/// One of the hands that the boss sends out: it bobs while it crawls, and reaches for whoever has been caught.
class BossHand : public Component {
public:
  /// The base of its height below the hands object; it sinks by this.
  float HeightOffset = 0;

  /// Makes it look at somebody, or at nobody any more.
  void Hold(Transform* target) { _target = target; }

  RECORD(_animator, _rate, _height, HeightOffset, _minScale, _maxScale, _up)

protected:
  void Start() override;
  void Update() override;

private:
  Handle<Engine::Animator> _animator;
  float _rate = 4;    // radians that it sways in a metre
  float _height = 0;  // by which it sways
  float _minScale = 0.75f;
  float _maxScale = 1.25f;
  Vector3 _up{0};  // Euler angles from looking at somebody to reaching for him
  Handle<Transform> _target;
  Vector3 _lastPosition{0};
  float _movedDistance = 0;
};

}  // namespace Features::Bosses
