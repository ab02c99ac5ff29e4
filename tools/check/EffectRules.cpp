/*
 * Checks that the visual effects of skills suit the way the skills use them. A table gives, for
 * each skill controller, the use of its cast effect and of its target effect. CheckEffects looks
 * up each configured skill there, and CheckEffect loads the effect and compares its looping with
 * that use.
 */
#include "core/effects/EffectReferenceContainer.h"
#include "core/effects/TrailEffectReferenceContainer.h"
#include "engine/scene/Template.h"
#include "Loading.h"
#include "shared/data/configs/SkillsConfigs.h"
#include "skills/effects/HealingMarkEffect.h"

namespace ContentCheck {

using namespace Network::Shared::Configs::Skills;
using Core::EffectReferenceContainer;

namespace {

/// How a skill treats an effect, and what the effect must be for that.
enum class Use {
  None,
  Awaited,  // goes back to the pool when it has ended by itself
  Stopped,  // lasts until the skill ends it
  Trail,    // moves with a projectile
  Mark,     // is scaled to the skill's range
};

// A row without a third value leaves Target at None, and the skill's target effect is then not
// checked.
struct Uses {
  std::string_view ControllerId;
  Use Cast;
  Use Target = Use::None;
};

// A skill whose controller has no row here is passed over without a problem, so a new controller
// needs a row to be checked.
constexpr Uses SkillUses[] = {{"Clap", Use::Awaited},
                              {"PullOff", Use::Stopped},
                              {"Windmill", Use::Stopped},
                              {"FireStream", Use::Stopped},
                              {"IceStream", Use::Awaited},
                              {"Meteor", Use::Awaited},
                              {"Aggro", Use::Awaited},
                              {"StunningGrenade", Use::Stopped, Use::Awaited},
                              {"CorpseExplosion", Use::Awaited},
                              {"LightningBolt", Use::Trail},
                              {"MagicShield", Use::Stopped},
                              {"Radiance", Use::Stopped, Use::Stopped},
                              {"BlockDamageAuraSkill", Use::Mark},
                              {"Heal", Use::Awaited, Use::Awaited},
                              {"HealWave", Use::Awaited, Use::Awaited},
                              {"MassiveLifesteal", Use::Stopped, Use::Stopped},
                              {"Respawn", Use::Awaited, Use::Awaited}};

void CheckEffect(const Text& path, Use use, const std::string& place, Problems& problems) {
  if (use == Use::None) return;
  // A trail is loaded as a container type of its own, and its looping is not examined.
  if (use == Use::Trail) {
    Load<Core::TrailEffectReferenceContainer>(path.View(), place, problems);
    return;
  }
  // A mark has to load as both types: as a HealingMarkEffect here and as a general effect below,
  // where it must loop like a stopped one.
  if (use == Use::Mark) Load<Features::Player::Skills::Views::HealingMarkEffect>(path.View(), place, problems);
  const auto* effect = Load<EffectReferenceContainer>(path.View(), place, problems);
  if (!effect) return;
  // One looping particle system makes the whole effect loop. An effect without particle systems
  // counts as ending, which suits Awaited but not Stopped or Mark.
  bool loops = std::ranges::any_of(effect->ParticleSystems(), [](auto* system) { return system->Looping; });
  Expect(problems, loops == (use != Use::Awaited), "{}: {} {}", place, path,
         loops ? "loops and would never end" : "ends before the skill does");
}

}  // namespace

void CheckEffects(const Content& content, Problems& problems) {
  for (const SkillConfig& skill : content.Get<SkillsConfig>().Data)
    for (const Uses& uses : SkillUses)
      if (skill.ControllerId == Text(uses.ControllerId)) {
        std::string place = fmt::format("SkillsConfig.Data[{}]", skill.SkillId);
        CheckEffect(skill.CastEffectPath, uses.Cast, place, problems);
        CheckEffect(skill.TargetEffectPath, uses.Target, place, problems);
      }
}

}  // namespace ContentCheck
