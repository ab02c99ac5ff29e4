#pragma once
#include "engine/animation/Animator.h"
#include "engine/scene/Handle.h"

namespace Features::Bosses {

/// One of the hands that the boss sends out: it bobs while it crawls, and reaches for the caught unit.
class BossHand : public Component {
public:
  /// The local height around which it bobs. Lowering it sinks the hand.
  float HeightOffset = 0;

  /// Points the hand at a target; null releases it.
  void Hold(Transform* target) { _target = target; }

  RECORD(_animator, _rate, _height, HeightOffset, _minScale, _maxScale, _up)

protected:
  void Start() override;
  void Update() override;

private:
  Handle<Engine::Animator> _animator;
  float _rate = 4;    // of the bobbing, in radians per metre moved
  float _height = 0;  // amplitude of the bobbing
  float _minScale = 0.75f;
  float _maxScale = 1.25f;
  Vector3 _up{0};  // Euler angles added to the look rotation while it holds a target
  Handle<Transform> _target;
  Vector3 _lastPosition{0};
  float _movedDistance = 0;
};

}  // namespace Features::Bosses
