#pragma once
#include "units/combat/DamageProcessService.h"
#include "units/registry/UnitsService.h"

namespace Features::Player::Skills::DamageProcessors {

/// Adds a bonus to damage without a skill id (basic attacks, reflection) that grows as the attacker loses health.
class LessHpMoreDamagePreprocessor : public IDamagePreprocessor {
public:
  /// `multiplier` is the flat bonus at zero health.
  LessHpMoreDamagePreprocessor(const Units::UnitsService& unitsService, const Units::IReadOnlyReactiveStat& multiplier)
      : _unitsService(unitsService), _multiplier(multiplier) {}
  float Preprocess(float damage, const Wound& wound) override;

private:
  const Units::UnitsService& _unitsService;
  const Units::IReadOnlyReactiveStat& _multiplier;
};

}  // namespace Features::Player::Skills::DamageProcessors
