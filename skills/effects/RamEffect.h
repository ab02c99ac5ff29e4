#pragma once
#include "skills/effects/WindWallEffect.h"

namespace Features::Player::Skills::Views {

/// A wall effect whose inner part turns: the torn air before a ram, the stars over somebody who is stunned.
class RamEffect : public WindWallEffect {
public:
  RECORD(_wallsRenderers, _particleSystems, _collider, _fadeInDuration, _fadeOutDuration, _rotationAxis, _rotationSpeed,
         _effectRoot)

protected:
  void Update() override;

private:
  Vector3 _rotationAxis{0, 0, 1};  // as Euler angles
  float _rotationSpeed = 360;      // degrees a second
  Handle<Transform> _effectRoot;
};

}  // namespace Features::Player::Skills::Views
