#include "units/combat/HealController.h"

#include "core/container/Service.h"

namespace Features::Player {

void HealController::HealUnit(const UnitId& healedId, float value, RuntimeStatId statId, bool silent) {
  Units::RuntimeStat& stat = _unitsService.GetRuntimeStats(healedId)[statId];
  float before = stat.Value();
  stat.Set(before + value);
  float change = stat.Value() - before;
  if (change != 0 && !silent) UnitHealed.Raise(healedId, change, statId);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HealController>;
