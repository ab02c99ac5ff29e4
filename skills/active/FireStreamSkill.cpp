/*
 * Implements the stream as a Flame object that Begin creates for one channelled use. Update swings
 * the fire gradually towards the target, or straight ahead without one. Strike hurts enemies along
 * the fire's present direction, not the wanted aim, so the damage matches what is seen.
 */
#include "skills/active/FireStreamSkill.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"

namespace Features::Player::Skills {

class FireStreamSkill::Flame : public Channel {
public:
  Flame(const CastKit& kit, const SkillUse& use, const UnitInstance& caster)
      : _kit(kit),
        _use(use),
        _fire(kit.HoldOn(caster, use.Config.CastEffectPath, LookRotation(caster.View.GetTransform().Forward()))) {
    constexpr float Speed = 10;  // of the effect's particles
    // The effect gets half the opening, while Strike passes the whole: an Angle of 60 gives 30
    // here.
    _fire->ParticleSystem().Shape.Angle = use[SkillStatId::Angle] / 2;
    // Particles live just long enough to cover the range: a Range of 8 gives 0.8 seconds.
    _fire->ParticleSystem().StartLifetime = use[SkillStatId::Range] / Speed;
  }
  ~Flame() override { _kit.TurnTo(_use, Vector3(0)); }

  void Update(const UnitInstance& caster) override {
    constexpr float TurnRate = 10;
    const Transform& body = caster.View.GetTransform();
    // Without a target lookAt stays zero, the same value the destructor passes to end the turning.
    Vector3 aim = body.Forward(), lookAt{0};
    if (auto target = _kit.Target(_use, _use[SkillStatId::Range])) {
      aim = Normalize(target->Position() - body.Position());
      lookAt = body.Position() + aim;
    }
    _kit.TurnTo(_use, lookAt);
    Transform& fire = _fire->GetTransform();
    Vector3 place = fire.Position();
    // Only the height follows the hand, so the fire rises and sinks with the animation.
    place.y = _kit.Hand(caster, Units::AttachPoint::HandRight).y;
    // A frame of 0.02 seconds closes a fifth of the gap; the clamp prevents overshooting in frames
    // longer than 0.1.
    fire.SetPose(place, Blend(fire.Rotation(), LookRotation(aim), Clamp01(TurnRate * Clock::Delta())));
  }

  void Strike(const UnitInstance& caster) override {
    Area area{caster.Position(), _use[SkillStatId::Range]};
    for (const UnitId& enemyId :
         _kit.EnemiesInCone(caster.Data.TeamId, area, _fire->GetTransform().Forward(), _use[SkillStatId::Angle]))
      _kit.Hurt(_use, enemyId);
    _kit.PlaySound(_use.Config.ImpactSoundPath, area.Center);
  }

private:
  const CastKit& _kit;
  // A copy, because the flame outlives the call of Begin that passed the reference.
  const SkillUse _use;
  HeldEffect<EffectReferenceContainer> _fire;
};

std::unique_ptr<ChannelledSkill::Channel> FireStreamSkill::Begin(const SkillUse& use, const UnitInstance& caster) {
  return std::make_unique<Flame>(_kit, use, caster);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::FireStreamSkill>;
