/*
 * Gives each spawned receiver one modificator per raised stat, and rebuilds the whole set whenever
 * the amount changes.
 */
#include "skills/passive/OwnerBuffPassiveSkill.h"

namespace Features::Player::Skills::Passive {

void OwnerBuffPassiveSkill::OnAdded(const UnitId& unitId, const SkillStats& skillStats) {
  _ownerId = unitId;
  _skillStats = &skillStats;
  skillStats[_amount].OnChange().Subscribe(_skillChanges, [this](float) { Refresh(); });
  Refresh();
}

void OwnerBuffPassiveSkill::OnRemoved() {
  _skillChanges.End();
  _modificators.clear();
}

void OwnerBuffPassiveSkill::Refresh() {
  // Starting from an empty list keeps the bonus from stacking: when the amount goes from 5 to 8, a
  // receiver ends with 8, not 13.
  _modificators.clear();
  float amount = (*_skillStats)[_amount].Value();
  for (const UnitId& unitId : Receivers())
    if (_unitsService.GetUnitSpawned(unitId))
      for (StatId stat : _raised)
        _modificators.emplace_back(_unitsService, unitId, stat, Units::ModificationType::Absolute, amount);
}

}  // namespace Features::Player::Skills::Passive
