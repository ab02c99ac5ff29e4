/*
 * Raises unskilled damage by the attacker's missing share of health, then rounds whatever damage
 * results.
 */
#include "skills/damage/LessHpMoreDamagePreprocessor.h"

namespace Features::Player::Skills::DamageProcessors {

float LessHpMoreDamagePreprocessor::Preprocess(float damage, const Wound& wound) {
  auto attacker = _unitsService.TryGetUnit(wound.Attacker);
  // With a multiplier of 40, an attacker at a quarter of its health adds 0.75 * 40 = 30.
  if (attacker && wound.Skill.IsNoneOrEmpty())
    damage += (1 - attacker->RuntimeStats[Units::RuntimeStatId::Health].Share()) * _multiplier.Value();
  return float(Round(damage));
}

}  // namespace Features::Player::Skills::DamageProcessors
