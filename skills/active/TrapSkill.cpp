#include "skills/active/TrapSkill.h"

#include "core/container/Service.h"
#include "engine/assets/Assets.h"
#include "engine/base/AtEnd.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> TrapSkill::Use(SkillUse use) {
  constexpr float WindUp = 1.2f;
  _kit.Animate(use, "cast");
  co_await Delay(WindUp);
  use.Afterwards.Run(LieInWait(use));
}

Task<> TrapSkill::LieInWait(SkillUse use) {
  constexpr float Trigger = 0.75f, Blast = 2;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  // What it was made with stays, whatever becomes of the caster.
  TeamId team = caster->Data.TeamId;
  Vector3 place = PlaceOf(*caster);
  Wound wound;
  wound.Attacker = use.CasterId;
  wound.Damage = use[SkillStatId::Damage];
  wound.Skill = "Trap";
  wound.Type = use.Config.DamageType;
  // None of the pool: loot glows by the same template, in colours of its own, and has no teeth.
  const auto* glow = Assets::Load<EffectReferenceContainer>("Prefabs/Effects/ItemGlow");
  Handle<EffectReferenceContainer> trap = Instantiate(*glow, {place, NoRotation});
  Instantiate(Assets::Load<ObjectTemplate>("Models/World/Trap")->Root(), trap->GetTransform());
  AtEnd remove([&] {
    if (trap) trap->GetObject().Destroy();
  });
  auto isStepped = Until([&] { return _kit.NearestEnemy(team, {place, Trigger}).has_value(); });
  co_await isStepped;
  _kit.PlayEffect("Prefabs/Effects/TrapBlast", place);
  for (const UnitId& enemyId : _kit.Enemies(team, {place, Blast})) {
    wound.Target = enemyId;
    _kit.Hurt(wound);
  }
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::TrapSkill>;
