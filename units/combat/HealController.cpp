#include "units/combat/HealController.h"

#include "core/container/Service.h"

namespace Features::Player {

void HealController::HealUnit(Healing healing) {
  Units::RuntimeStat& stat = _unitsService.GetRuntimeStats(healing.Unit)[healing.Stat];
  float before = stat.Value();
  stat.Set(before + healing.Amount);
  healing.Amount = stat.Value() - before;
  if (healing.Amount != 0 && !healing.Silent) UnitHealed.Raise(healing);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HealController>;
