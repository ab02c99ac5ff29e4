#include "skills/active/AreaBuff.h"

namespace Features::Player::Skills {

void AreaBuff::Cover(const std::vector<UnitId>& unitIds) {
  std::erase_if(_covered, [&](const auto& one) { return std::ranges::find(unitIds, one.first) == unitIds.end(); });
  for (const UnitId& unitId : unitIds)
    if (!_covered.contains(unitId) && _kit.Find(unitId)) _covered.emplace(unitId, _kit.Raise(unitId, _stat, _amount));
}

}  // namespace Features::Player::Skills
