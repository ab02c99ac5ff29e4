#include "units/registry/ControlLock.h"

#include "engine/base/Log.h"

namespace Features::Units {

ControlLock::ControlLock(const UnitsService& unitsService, UnitId unitId, std::initializer_list<Flag> flags)
    : _unitId(std::move(unitId)) {
  if (!unitsService.GetUnitSpawned(_unitId)) return;
  const IUnitController& controller = unitsService.GetUnitController(_unitId);
  for (Flag flag : flags) {
    _counts.push_back((controller.*flag)._locks);
    ++*_counts.back();
  }
}

ControlLock::~ControlLock() {
  for (const auto& count : _counts)
    if (--*count < 0) Log::Error("{} has been unlocked more often than locked", _unitId);
}

}  // namespace Features::Units
