/*
 * Turns the effect's root a little further on each update.
 */
#include "skills/effects/RamEffect.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Player::Skills::Views {

DESCRIBE(RamEffect)

void RamEffect::Update() {
  // At 360 degrees a second, a frame of 0.02 seconds adds 7.2 degrees.
  Vector3 turned = _rotationAxis * (_rotationSpeed * Clock::Delta());
  _effectRoot->SetLocalRotation(_effectRoot->LocalRotation() * FromEuler(turned));
}

}  // namespace Features::Player::Skills::Views
