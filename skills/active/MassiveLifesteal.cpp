/*
 * A channel that ties enemies to the caster, hurts them and heals him. Begin creates a Drain,
 * which holds the effects as long as it exists. Strike matches the target list to the enemies in
 * the radius and deals damage and healing, while Update moves the ends of the chains.
 */
#include "skills/active/MassiveLifesteal.h"

#include "core/container/Service.h"
#include "skills/effects/HealWaveEffect.h"

namespace Features::Player::Skills {

class MassiveLifesteal::Drain : public Channel {
public:
  Drain(const CastKit& kit, const SkillUse& use, const UnitInstance& caster)
      : _kit(kit), _use(use), _source(kit.HoldOn(caster, use.Config.CastEffectPath)) {}

  void Update(const UnitInstance& caster) override {
    // Has to come first, since the loop below uses the found units unchecked.
    std::erase_if(_targets, [&](const Target& target) { return !_kit.Find(target.UnitId); });
    for (const Target& target : _targets) {
      std::vector<Vector3>& line = target.ChainEffect->Line().Points;
      line.resize(2);
      line[0] = caster.View.HitEffectAttachPoint().Position();
      line[1] = _kit.Find(target.UnitId)->View.HitEffectAttachPoint().Position();
    }
  }

  void Strike(const UnitInstance& caster) override {
    std::vector<UnitId> enemies = _kit.Enemies(caster.Data.TeamId, {caster.Position(), _use[SkillStatId::Radius]});
    // Enemies that left the radius lose their entry, and with it the effects it holds.
    std::erase_if(_targets,
                  [&](const Target& target) { return std::ranges::find(enemies, target.UnitId) == enemies.end(); });
    for (const UnitId& enemyId : enemies) {
      auto enemy = _kit.Find(enemyId);
      if (!enemy) continue;
      // Enemies already in the list keep their effects instead of getting new ones with every
      // strike.
      if (std::ranges::find(_targets, enemyId, &Target::UnitId) == _targets.end())
        _targets.push_back({enemyId, _kit.HoldOn(*enemy, _use.Config.TargetEffectPath),
                            _kit.Hold<Views::HealWaveEffect>("Prefabs/Effects/LifestealChain", Vector3(0))});
      // Healing counts per enemy and doesn't depend on the damage dealt: with Lifesteal 5, three
      // enemies give 15 per strike.
      _kit.Heal(_use.CasterId, _use[SkillStatId::Lifesteal]);
      _kit.Hurt(_use, enemyId);
    }
    Update(caster);  // positions new chains in this frame
  }

private:
  struct Target {
    Units::UnitId UnitId;
    HeldEffect<EffectReferenceContainer> UnitEffect;
    HeldEffect<Views::HealWaveEffect> ChainEffect;
  };

  const CastKit& _kit;
  const SkillUse _use;
  HeldEffect<EffectReferenceContainer> _source;
  std::vector<Target> _targets;  // the oldest first
};

std::unique_ptr<ChannelledSkill::Channel> MassiveLifesteal::Begin(const SkillUse& use, const UnitInstance& caster) {
  return std::make_unique<Drain>(_kit, use, caster);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::MassiveLifesteal>;
