/*
 * Adds an amount to a unit's health or mana and reports what was really gained.
 */
#include "units/combat/HealController.h"

#include "core/container/Service.h"

namespace Features::Player {

void HealController::HealUnit(Healing healing) {
  Units::UnitRuntimeStats& stats = _unitsService.GetRuntimeStats(healing.Unit);
  if (healing.Stat == RuntimeStatId::Health && !stats.Alive().Value()) return;  // the dead can't be healed
  Units::RuntimeStat& stat = stats[healing.Stat];
  float before = stat.Value();
  stat.Set(before + healing.Amount);
  // Measured after Set, which may limit the value: if 95 can only rise to 100, a heal of 20
  // reports 5.
  healing.Amount = stat.Value() - before;
  if (healing.Amount != 0 && !healing.Silent) UnitHealed.Raise(healing);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HealController>;
