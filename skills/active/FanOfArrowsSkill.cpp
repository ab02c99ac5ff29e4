#include "skills/active/FanOfArrowsSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Wait.h"
#include "units/registry/TemporaryModificator.h"

namespace Features::Player::Skills {

Task<> FanOfArrowsSkill::Use(SkillUse use) {
  constexpr float WindUp = 0.1f, Recovery = 0.2f, AnimationSpeed = 2;
  auto caster = _unitsService.TryGetUnit(use.CasterId);
  if (!caster) co_return;
  Units::TemporaryModificator faster(_unitsService, use.CasterId, Units::StatId::MoveSpeed,
                                     Units::ModificationType::Absolute, use[SkillStatId::MoveSpeedUp]);
  Vector3 aim = Aim(*caster);
  caster->View.AnimatorProxy().SetSpeed(AnimationSpeed);
  AtEnd release([&] {
    auto unit = _unitsService.TryGetUnit(use.CasterId);
    if (!unit) return;
    unit->View.AnimatorProxy().SetSpeed(1);
    _unitsService.GetUnitController(use.CasterId).TargetRotationPosition = Vector3(0);
  });
  caster->View.AnimatorProxy().SetTrigger("cast4");
  if (!use.Config.CastSoundPath.IsNoneOrEmpty())
    _soundService.PlaySound(use.Config.CastSoundPath, caster->View.GetTransform().Position());
  co_await Delay(WindUp);
  Throw(use, aim);
  co_await Delay(Recovery);
}

Vector3 FanOfArrowsSkill::Aim(const Units::UnitInstance& caster) const {
  Units::IUnitController& controller = _unitsService.GetUnitController(caster.Id);
  const Transform& place = caster.View.GetTransform();
  auto target = _unitsService.TryGetUnit(controller.PotentialAttackTargetId());
  if (!target) return place.Forward();
  controller.TargetRotationPosition = target->View.GetTransform().Position();
  Vector3 aim = OnGround(controller.TargetRotationPosition - place.Position());
  return IsZero(aim) ? place.Forward() : Normalize(aim);
}

void FanOfArrowsSkill::Throw(const SkillUse& use, Vector3 aim) {
  constexpr float Speed = 17, Reach = 15;
  auto caster = _unitsService.TryGetUnit(use.CasterId);
  int count = Round(use[SkillStatId::ProjectilesCount]);
  if (!caster || count < 1) return;
  const Units::UnitReferenceContainer& view = caster->View;
  Vector3 start = view.HitEffectAttachPoint().Position() + view.GetTransform().Forward() * view.Body().Radius();
  ShotImpact impact{
      .Damage = use[SkillStatId::Damage], .DamageType = use.Config.DamageType, .MetaSkillId = use.Config.SkillId};
  float step = use[SkillStatId::Angle] / float(count);
  for (int i = 0; i < count; i++) {
    float turn = step * (float(i) - float(count - 1) / 2);  // to both sides alike
    _projectilesController.AddProjectile(use.CasterId, "Prefabs/Projectiles/Knife", impact, start,
                                         FromAxis(Up, turn) * LookRotation(aim), Speed, Reach);
  }
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::FanOfArrowsSkill>;
