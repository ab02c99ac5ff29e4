#pragma once
#include "units/registry/UnitsService.h"

namespace Features::Player {

using Units::RuntimeStatId;
using Units::UnitId;

/// Gives units health and mana back.
class HealController {
public:
  explicit HealController(Units::UnitsService& unitsService) : _unitsService(unitsService) {}

  /// The unit, by how much its stat has really changed, and which stat, for whoever shows it. Silent healing is not
  /// told.
  Event<UnitId, float, RuntimeStatId> UnitHealed;

  void HealUnit(const UnitId& healedId, float value, RuntimeStatId statId, bool silent);

private:
  Units::UnitsService& _unitsService;
};

}  // namespace Features::Player
