/*
 * Declares a passive skill that acts on the damage process instead of on unit stats. The
 * preprocessor does the calculation, and the guard's lifetime decides how long it is in use.
 */
#pragma once
#include "skills/casting/ISkillController.h"
#include "skills/damage/LessHpMoreDamagePreprocessor.h"
#include "units/combat/DamageProcessorGuard.h"

namespace Features::Player::Skills::Passive {

/// The less health the owner has, the more damage his basic attacks deal.
class OwnerLessHpMoreDamagePassiveSkill : public IPassiveSkillController {
public:
  OwnerLessHpMoreDamagePassiveSkill(DamageProcessors::DamageProcessService& damageProcessService,
                                    const Units::UnitsService& unitsService)
      : _damageProcessService(damageProcessService), _unitsService(unitsService) {}

  void OnAdded(const UnitId& unitId, const SkillStats& skillStats) override;
  void OnRemoved() override;

private:
  DamageProcessors::DamageProcessService& _damageProcessService;
  const Units::UnitsService& _unitsService;
  std::optional<DamageProcessors::LessHpMoreDamagePreprocessor> _preprocessor;
  // Declared after the preprocessor because members are destroyed in reverse order, so the guard
  // goes before the object it was given.
  std::optional<DamageProcessors::DamageProcessorGuard> _guard;
};

}  // namespace Features::Player::Skills::Passive
