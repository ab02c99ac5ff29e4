#pragma once
#include "engine/base/Math.h"
#include "engine/tasks/Tasks.h"
#include "skills/casting/SkillStats.h"
#include "units/registry/UnitId.h"

namespace Features::Player::Skills {

using Units::UnitId;

/// What a skill does. Each object serves one skill of one unit and goes with it. What it changed meanwhile it takes
/// back in its destructor.
class ISkillController {
public:
  virtual ~ISkillController() = default;
};

/// One use of an active skill. A copy keeps the skill alive, which its unit may lose while it is still casting: so a
/// task takes it by value.
struct SkillUse {
  UnitId CasterId;  // may leave the field at any time
  std::shared_ptr<const SkillStats> Stats;
  const SkillConfig& Config;
  /// For what goes on when the caster is free again: a bomb in flight, an aura that burns down. It ends with the scene.
  Tasks& Afterwards;

  /// A value of the skill as it is now.
  float operator[](SkillStatId id) const { return (*Stats)[id].Value(); }
};

/// A skill that is cast.
class IActiveSkillController : public ISkillController {
public:
  /// Lasts until the caster is free again. The task may be ended in any of its waits, as when the scene goes: whatever
  /// has to be undone is undone by a guard.
  virtual Task<> Use(SkillUse use) = 0;
};

/// A skill that is aimed by hand. No skill implements it, so no scene uses it.
class IDirectedSkillController : public IActiveSkillController {
public:
  Vector3 Direction{0};
};

/// A skill that goes on for as long as its caster wants and can pay.
class IExtendableSkillController {
public:
  virtual ~IExtendableSkillController() = default;

  /// Prolongs the use that is running.
  virtual void ExtendUsage(const SkillUse& use) = 0;
};

/// A skill that works by itself while a unit has it.
class IPassiveSkillController : public ISkillController {
public:
  /// The stats live as long as the controller, and change with the level of the skill.
  virtual void OnAdded(const UnitId& unitId, const SkillStats& skillStats) = 0;
  /// Takes everything back. The unit may have left before.
  virtual void OnRemoved() = 0;
};

}  // namespace Features::Player::Skills
