#pragma once
#include <unordered_set>

#include "units/registry/UnitId.h"

namespace Features::AI {

/// The units that taunt their enemies into attacking them.
class AggroService {
public:
  bool IsAggro(const Units::UnitId& unitId) const { return _aggroUnits.contains(unitId); }
  void SetAggroTarget(const Units::UnitId& unitId) { _aggroUnits.insert(unitId); }
  /// Clears the mark, however often it was set.
  void ResetAggroTarget(const Units::UnitId& unitId) { _aggroUnits.erase(unitId); }

private:
  std::unordered_set<Units::UnitId> _aggroUnits;
};

}  // namespace Features::AI
