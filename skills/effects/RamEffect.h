#pragma once
#include "skills/effects/WindWallEffect.h"

namespace Features::Player::Skills::Views {

/// A WindWallEffect whose inner part rotates: the rush of air in front of a ram, the stars over a stunned unit.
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
