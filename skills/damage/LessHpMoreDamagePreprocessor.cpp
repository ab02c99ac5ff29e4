#include "skills/damage/LessHpMoreDamagePreprocessor.h"

namespace Features::Player::Skills::DamageProcessors {

float LessHpMoreDamagePreprocessor::Preprocess(float damage, const Wound& wound) {
  auto attacker = _unitsService.TryGetUnit(wound.Attacker);
  if (attacker && wound.Skill.IsNoneOrEmpty() && !wound.Pure) {  // thorns throw damage back without a blow
    const Units::RuntimeStat& health = attacker->RuntimeStats[Units::RuntimeStatId::Health];
    if (health.MaxValue() > 0) damage += (1 - health.Value() / health.MaxValue()) * _multiplier.Value();
  }
  return float(Round(damage));
}

}  // namespace Features::Player::Skills::DamageProcessors
