/*
 * Supplies the channel that the base class runs while the caster spins. Begin makes a Blades
 * object, which shows the effect for as long as it exists and hurts the enemies in range at each
 * Strike.
 */
#include "skills/active/WindmillSkill.h"

#include "core/container/Service.h"

namespace Features::Player::Skills {

class WindmillSkill::Blades : public Channel {
public:
  Blades(const CastKit& kit, const SkillUse& use, const UnitInstance& caster)
      : _kit(kit), _use(use), _blades(kit.HoldOn(caster, use.Config.CastEffectPath)) {
    constexpr float Reach = 1.05f, Width = 2 / 3.0f;  // as shares of the radius
    for (ParticleSystem* system : _blades->ParticleSystems()) {
      if (system->Shape.Kind != EmissionKind::Ring) continue;
      // A skill radius of 3 gives a ring radius of 3.15, slightly beyond the reach of the blows.
      system->Shape.Radius = use[SkillStatId::Radius] * Reach;
      system->Shape.Thickness = Width;
    }
    _blades->SetLockRotation(true);
  }

  void Strike(const UnitInstance& caster) override {
    // Measured from the caster's position at each strike, so the area moves along with the caster.
    for (const UnitId& enemyId : _kit.Enemies(caster.Data.TeamId, {caster.Position(), _use[SkillStatId::Radius]}))
      _kit.Hurt(_use, enemyId);
  }

private:
  const CastKit& _kit;
  // A copy, because the channel outlives the call to Begin that passed the reference.
  const SkillUse _use;
  HeldEffect<EffectReferenceContainer> _blades;
};

std::unique_ptr<ChannelledSkill::Channel> WindmillSkill::Begin(const SkillUse& use, const UnitInstance& caster) {
  return std::make_unique<Blades>(_kit, use, caster);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::WindmillSkill>;
