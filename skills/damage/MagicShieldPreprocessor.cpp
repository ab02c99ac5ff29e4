/*
 * Spends a pool of health on incoming damage and passes on the excess.
 */
#include "skills/damage/MagicShieldPreprocessor.h"

#include "engine/base/Math.h"

namespace Features::Player::Skills::DamageProcessors {

float MagicShieldPreprocessor::Preprocess(float damage, const Wound&) {
  if (IsNothing(damage)) return 0;
  // A hit equal to the remaining health goes below, destroying the shield and returning 0.
  if (damage < _health) {
    _health -= damage;
    return 0;
  }
  damage -= std::exchange(_health, 0.0f);
  OnDestroyed.Raise();
  return damage;
}

}  // namespace Features::Player::Skills::DamageProcessors
