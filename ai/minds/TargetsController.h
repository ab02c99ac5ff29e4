#pragma once
#include "units/registry/UnitId.h"

namespace Features::AI::Mercenaries {

using Units::UnitId;

/// Which enemy each mercenary has chosen, so that they spread over all that are there.
class TargetsController {
public:
  /// How many others have chosen this target.
  int GetTargetCount(const UnitId& unitId, const UnitId& targetId) const {
    return int(std::ranges::count_if(_targets,
                                     [&](const auto& row) { return row.first != unitId && row.second == targetId; }));
  }
  void SetTarget(const UnitId& unitId, const UnitId& targetId) { _targets[unitId] = targetId; }
  void ResetTarget(const UnitId& unitId) { _targets.erase(unitId); }

private:
  std::unordered_map<UnitId, UnitId> _targets;  // one for each mercenary
};

}  // namespace Features::AI::Mercenaries
