#pragma once
#include "skills/casting/ISkillController.h"
#include "skills/damage/LessHpMoreDamagePreprocessor.h"

namespace Features::Player::Skills::Passive {

/// The weaker the owner has become, the harder he strikes.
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
  UnitId _unitId;
  std::optional<DamageProcessors::LessHpMoreDamagePreprocessor> _preprocessor;
};

}  // namespace Features::Player::Skills::Passive
