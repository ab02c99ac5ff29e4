/*
 * Moves a single hand each frame: it bobs by the distance covered on the ground, and turns either
 * towards its target or gradually back to no rotation.
 */
#include "world/boss/BossHand.h"

#include "engine/base/Random.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Bosses {

DESCRIBE(BossHand)

void BossHand::Start() {
  _animator->Play("Idle", Random::Range(0.0f, 1.0f));
  _lastPosition = GetTransform().Position();
  _movedDistance = Random::Range(0.0f, 1.0f);
  GetTransform().SetLocalScale(Vector3(Random::Range(_minScale, _maxScale)));
}

void BossHand::Update() {
  constexpr float LetGoRate = 8;
  Transform& hand = GetTransform();
  _movedDistance += glm::length(OnGround(hand.Position() - _lastPosition));
  Vector3 place = hand.LocalPosition();
  // The phase follows distance, not time, so a hand at rest stops bobbing. At the default rate of
  // 4 a full cycle takes 2π / 4, about 1.57 metres.
  place.y = HeightOffset + _height * std::sin(_movedDistance * _rate);
  hand.SetLocalPosition(place);
  _lastPosition = hand.Position();
  if (_target) {
    hand.SetForward(_target->Position() - hand.Position());
    hand.SetLocalRotation(hand.LocalRotation() * FromEuler(_up));
  } else {
    hand.SetLocalRotation(Blend(hand.LocalRotation(), NoRotation, Clock::Delta() * LetGoRate));
  }
}

}  // namespace Features::Bosses
