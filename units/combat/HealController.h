#pragma once
#include "units/registry/UnitsService.h"

namespace Features::Player {

using Units::RuntimeStatId;
using Units::UnitId;

/// Health or mana that a unit gets back.
struct Healing {
  UnitId Unit;
  float Amount = 0;
  RuntimeStatId Stat = RuntimeStatId::Health;
  bool Silent = false;  // nobody is told
};

/// Gives units mana back, and health to those who live.
class HealController {
public:
  explicit HealController(Units::UnitsService& unitsService) : _unitsService(unitsService) {}

  /// For whoever shows it, with the amount by which the stat has really changed.
  Event<Healing> UnitHealed;

  void HealUnit(Healing healing);

private:
  Units::UnitsService& _unitsService;
};

}  // namespace Features::Player
