/*
 * Hooks a preprocessor into the damage that the owner deals when the skill is added, and unhooks
 * it when the skill is removed.
 */
#include "skills/passive/OwnerLessHpMoreDamagePassiveSkill.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Passive {

using DamageProcessors::DamageSide;

void OwnerLessHpMoreDamagePassiveSkill::OnAdded(const UnitId& unitId, const SkillStats& skillStats) {
  _preprocessor.emplace(_unitsService, skillStats[SkillStatId::HpMinMaxRatioMultiplier]);
  // The guard is built from the preprocessor, so that one has to exist first.
  _guard.emplace(_damageProcessService, unitId, DamageSide::Dealt, *_preprocessor);
}

void OwnerLessHpMoreDamagePassiveSkill::OnRemoved() { _guard.reset(); }

}  // namespace Features::Player::Skills::Passive

template struct Core::Service<Features::Player::Skills::Passive::OwnerLessHpMoreDamagePassiveSkill>;
