#pragma once
#include "engine/base/Math.h"
#include "units/registry/UnitId.h"

namespace Features::Units {

/// Who drives a unit: the player or its behaviour. Skills, buffs and auras stop and free the unit through these flags.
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

/// Drives nothing. Every unit has one until its driver comes.
class DummyController : public IUnitController {};

}  // namespace Features::Units
