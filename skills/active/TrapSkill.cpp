#include "skills/active/TrapSkill.h"

#include "core/container/Service.h"
#include "engine/assets/Assets.h"
#include "engine/base/AtEnd.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

namespace {

/// Takes the damage by value, so the trap works whatever happens to the caster.
Task<> LieInWait(const CastKit& kit, Wound wound, TeamId team, Vector3 place) {
  constexpr float Trigger = 0.75f, Blast = 2;
  // Not pooled: loot uses the same template for its glow, with its own colours and without the trap model.
  const auto* glow = Assets::Load<EffectReferenceContainer>("Prefabs/Effects/ItemGlow");
  Handle<EffectReferenceContainer> trap = Instantiate(*glow, {place, NoRotation});
  Instantiate(Assets::Load<ObjectTemplate>("Models/World/Trap")->Root(), trap->GetTransform());
  AtEnd cool([&] {
    if (trap) trap->Stop();
  });
  auto isStepped = Until([&] { return kit.NearestEnemy(team, {place, Trigger}).has_value(); });
  co_await isStepped;
  if (trap) trap->GetObject().Destroy();
  kit.PlayEffect("Prefabs/Effects/TrapBlast", place);
  kit.PlaySound("Sounds/Explosion", place);
  for (const UnitId& enemyId : kit.Enemies(team, {place, Blast})) {
    wound.Target = enemyId;
    kit.Hurt(wound);
  }
}

}  // namespace

Task<> TrapSkill::Use(SkillUse use) {
  constexpr float WindUp = 1.2f;
  _kit.Animate(use, "cast");
  co_await Delay(WindUp);
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  Wound wound;
  wound.Attacker = use.CasterId;
  wound.Damage = use[SkillStatId::Damage];
  wound.Skill = "Trap";
  wound.Type = use.Config.DamageType;
  _traps.Run(LieInWait(_kit, wound, caster->Data.TeamId, caster->Position()));
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::TrapSkill>;
