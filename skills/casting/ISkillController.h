#pragma once
#include "engine/base/Math.h"
#include "engine/tasks/Tasks.h"
#include "skills/casting/SkillStats.h"
#include "units/registry/UnitId.h"

namespace Features::Player::Skills {

using Units::UnitId;

/// The behaviour of a skill. Each object serves one skill of one unit and is destroyed with that skill. Its destructor
/// undoes whatever it changed.
class ISkillController {
public:
  virtual ~ISkillController() = default;
};

/// One use of an active skill. A copy keeps the skill alive even if the unit loses it mid-cast, so coroutines take it
/// by value.
struct SkillUse {
  UnitId CasterId;  // may be despawned at any time
  std::shared_ptr<const SkillStats> Stats;
  const SkillConfig& Config;
  /// Runs coroutines that outlast the cast, such as a bomb in flight or a timed aura. They end with the scene.
  Tasks& Afterwards;

  /// The current value of a skill stat.
  float operator[](SkillStatId id) const { return (*Stats)[id].Value(); }
};

/// A skill that is cast.
class IActiveSkillController : public ISkillController {
public:
  /// Completes when the caster is free again. The coroutine may be cancelled at any co_await, e.g. when the scene
  /// closes, so all cleanup belongs in scope guards.
  virtual Task<> Use(SkillUse use) = 0;
};

/// A skill that is aimed by hand. No skill implements it, so no scene uses it.
class IDirectedSkillController : public IActiveSkillController {
public:
  Vector3 Direction{0};
};

/// A skill that continues for as long as its caster extends it and can pay the mana.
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
  /// Undoes all of the skill's changes. The unit may already be despawned.
  virtual void OnRemoved() = 0;
};

}  // namespace Features::Player::Skills
