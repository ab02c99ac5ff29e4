#pragma once
#include "engine/base/Math.h"
#include "units/registry/UnitId.h"

namespace Features::Units {

/// Whether a unit may do something: true unless a ControlLock forbids it.
class Permission {
public:
  Permission() = default;
  Permission(const Permission&) = delete;
  Permission& operator=(const Permission&) = delete;

  operator bool() const { return *_locks <= 0; }

private:
  friend class ControlLock;
  std::shared_ptr<int> _locks = std::make_shared<int>(0);  // their number; a lock may outlive the controller
};

/// What controls a unit: the player or its behaviour tree. Skills, buffs and auras restrict it by a ControlLock.
class IUnitController {
public:
  virtual ~IUnitController() = default;

  Permission UpdateMovement;
  Permission MovementEnabled;
  Permission AttackEnabled;
  Permission SkillsEnabled;

  /// The point that the unit turns to; zero when it turns as it walks.
  Vector3 TargetRotationPosition{0};

  virtual UnitId AttackTargetId() const { return nullptr; }
  virtual UnitId PotentialAttackTargetId() const { return nullptr; }
};

/// Does nothing. Every unit has one until its real controller is set.
class DummyController : public IUnitController {};

}  // namespace Features::Units
