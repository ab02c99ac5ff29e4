/*
 * Takes a temporary stat change back when its owning object is destroyed, provided the unit is
 * spawned and its stats still hold that very modificator.
 */
#include "units/registry/TemporaryModificator.h"

#include "engine/base/Guard.h"

namespace Features::Units {

TemporaryModificator::~TemporaryModificator() {
  if (!_modificator) return;  // moved from
  Guard("The end of a change to a stat", [this] {
    auto unit = _unitsService.TryGetUnit(_unitId);
    if (unit && unit->Stats.Holds(*_modificator)) unit->Stats.RemoveModificator(_modificator);
  });
}

}  // namespace Features::Units
