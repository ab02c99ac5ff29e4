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
  bool Silent = false;  // UnitHealed is not raised
};

/// Restores mana to units, and health to living ones.
class HealController {
public:
  explicit HealController(Units::UnitsService& unitsService) : _unitsService(unitsService) {}

  /// For display. The amount is the stat's actual change.
  Event<Healing> UnitHealed;

  void HealUnit(Healing healing);

private:
  Units::UnitsService& _unitsService;
};

}  // namespace Features::Player
