#pragma once
#include "units/registry/UnitsService.h"

namespace Features::Units {

/// A modificator on one stat of one unit that is removed when this object is destroyed. If the unit has despawned by
/// then, nothing happens, even if another has spawned under its id.
class TemporaryModificator {
public:
  /// Throws when there is no such unit.
  TemporaryModificator(const UnitsService& unitsService, const UnitId& unitId, StatId stat, ModificationType type,
                       float amount)
      : _unitsService(unitsService),
        _unitId(unitId),
        _modificator(unitsService.GetStats(unitId).AddModificator(stat, type, amount).StatModificator) {}
  TemporaryModificator(TemporaryModificator&& other) = default;
  ~TemporaryModificator();

private:
  const UnitsService& _unitsService;
  UnitId _unitId;
  std::shared_ptr<const StatModificator> _modificator;
};

}  // namespace Features::Units
