#pragma once
#include "units/registry/UnitsService.h"

namespace Features::Units {

/// Keeps a unit from something that its driver could do, until the lock goes, however that comes. It stands among the
/// locals of a cast, or beside the other members of a buff:
///
///   ControlLock rooted(_unitsService, unitId, {&IUnitController::MovementEnabled});
///
/// What it frees at its end is free, also when another lock still wanted it otherwise: the last word counts.
class ControlLock {
public:
  using Flag = bool IUnitController::*;

  ControlLock(const UnitsService& unitsService, UnitId unitId, std::initializer_list<Flag> flags)
      : _unitsService(unitsService), _unitId(std::move(unitId)), _flags(flags) {
    Set(false);
  }
  ~ControlLock() { Set(true); }
  ControlLock(const ControlLock&) = delete;
  ControlLock& operator=(const ControlLock&) = delete;

private:
  void Set(bool isEnabled) const {
    if (!_unitsService.GetUnitSpawned(_unitId)) return;
    IUnitController& controller = _unitsService.GetUnitController(_unitId);
    for (Flag flag : _flags) controller.*flag = isEnabled;
  }

  const UnitsService& _unitsService;
  const UnitId _unitId;
  const std::vector<Flag> _flags;
};

}  // namespace Features::Units
