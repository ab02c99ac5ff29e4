#pragma once
#include "units/registry/UnitsService.h"

namespace Features::Units {

/// A scope guard that clears flags of a unit's controller until it is destroyed. Use it as a local of a cast's
/// coroutine, or as a member of a buff:
///
///   ControlLock rooted(_unitsService, unitId, {&IUnitController::MovementEnabled});
///
/// Locks are not counted: the destructor sets the flags again even if another lock still holds them.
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
