#pragma once
#include "units/registry/UnitsService.h"

namespace Features::Units {

/// A change to one stat of one unit that ends with this object. When the unit has left, nothing remains to be done,
/// also when somebody has come back under its id.
class TemporaryModificator {
public:
  /// Fails when there is no such unit.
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
