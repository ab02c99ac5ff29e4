/*
 * Starts an aura that hurts nearby enemies at a steady rate while the caster goes on with other
 * things. Use only starts Burn, which counts the time, calls Tick and turns the flames each frame.
 * The flames belong to Burn, so they and the aura go when it ends, be it by time or by loss of the
 * caster.
 */
#include "skills/active/RadianceSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> RadianceSkill::Use(SkillUse use) {
  _kit.PlaySoundOn(use.Config.CastSoundPath, use.CasterId);
  use.Afterwards.Run(Burn(use));
  co_return;
}

Task<> RadianceSkill::Burn(SkillUse use) {
  auto beginner = _kit.Caster(use);
  if (!beginner) co_return;
  auto aura = _kit.HoldOn(*beginner, use.Config.CastEffectPath, beginner->View.GetTransform().Rotation());
  Flames flames;
  // The first tick comes after one full interval, not at the start.
  float untilTick = use[SkillStatId::Rate];
  for (float time = 0; time < use[SkillStatId::Duration];) {
    co_await NextFrame();
    time += Clock::Delta();
    untilTick -= Clock::Delta();
    auto caster = _kit.Caster(use);
    if (!caster) co_return;
    if (untilTick <= 0) {
      Tick(use, *caster, flames);
      // Starts a full interval again without making up for the overrun, so a long frame brings one
      // tick at most.
      untilTick = use[SkillStatId::Rate];
    }
    // The flames point away from the caster.
    for (auto& [enemyId, flame] : flames)
      if (flame) flame->GetTransform().SetForward(OnGround(flame->GetTransform().Position() - caster->Position()));
  }
}

void RadianceSkill::Tick(const SkillUse& use, const UnitInstance& caster, Flames& flames) const {
  Area area{caster.Position(), use[SkillStatId::Radius]};
  _kit.PlaySoundOn(use.Config.ImpactSoundPath, use.CasterId);
  std::vector<UnitId> enemies = _kit.Enemies(caster.Data.TeamId, area);
  // Whoever left the radius loses the flame here; those who stayed keep theirs without a restart.
  std::erase_if(flames, [&](const auto& flame) { return std::ranges::find(enemies, flame.first) == enemies.end(); });
  for (const UnitId& enemyId : enemies) {
    auto enemy = _kit.Find(enemyId);
    if (enemy && !flames.contains(enemyId)) flames.emplace(enemyId, _kit.HoldOn(*enemy, use.Config.TargetEffectPath));
    _kit.Hurt(use, enemyId);
  }
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::RadianceSkill>;
