#pragma once
#include "engine/base/Math.h"
#include "units/registry/UnitId.h"

namespace Features::Units {

/// What controls a unit: the player or its behaviour tree. Skills, buffs and auras restrict it through these flags.
class IUnitController {
public:
  virtual ~IUnitController() = default;

  bool UpdateMovement = false;
  bool MovementEnabled = false;
  bool AttackEnabled = false;
  bool SkillsEnabled = false;

  /// The point that the unit turns to; zero when it turns as it walks.
  Vector3 TargetRotationPosition{0};

  virtual UnitId AttackTargetId() const { return nullptr; }
  virtual UnitId PotentialAttackTargetId() const { return nullptr; }
};

/// Does nothing. Every unit has one until its real controller is set.
class DummyController : public IUnitController {};

}  // namespace Features::Units
