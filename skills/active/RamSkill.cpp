/*
 * Drives the caster forward for a set time and hurts the enemies he passes. Use owns the pose, the
 * wind effect and the list of units already struck, and hands that list to Charge each frame.
 */
#include "skills/active/RamSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"
#include "skills/effects/RamEffect.h"

namespace Features::Player::Skills {

Task<> RamSkill::Use(SkillUse use) {
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Transform& body = caster->View.GetTransform();
  // Fixed at the start, so turning during the charge doesn't bend its path.
  Vector3 direction = body.Forward();
  _kit.SetPose(use, "castRun", true);
  AtEnd stand([&] { _kit.SetPose(use, "castRun", false); });
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  auto wind = _kit.Hold<Views::RamEffect>("Prefabs/Effects/Ram", body.Position(), body.Rotation(), &body);
  wind->Play();
  std::vector<UnitId> struck;
  for (float time = 0; time < use[SkillStatId::Duration] && _kit.Caster(use);) {
    co_await NextFrame();
    time += Clock::Delta();
    Charge(use, direction, struck);
  }
}

void RamSkill::Charge(const SkillUse& use, Vector3 direction, std::vector<UnitId>& struck) const {
  constexpr float Speed = 12.5f;
  auto caster = _kit.Caster(use);
  if (!caster) return;
  NavAgent& agent = caster->View.Agent();
  // A caster who can't walk is not moved, but he still strikes enemies beside him.
  if (_kit.CanWalk(*caster)) agent.Move(direction * Speed * Clock::Delta());
  // The reach grows with the body: a radius of 0.5 gives 1.
  for (const UnitId& enemyId : _kit.EnemiesBeside(*caster, 2 * agent.Radius)) {
    if (std::ranges::find(struck, enemyId) != struck.end()) continue;
    struck.push_back(enemyId);
    _kit.Hurt(use, enemyId, "Ram");
  }
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::RamSkill>;
