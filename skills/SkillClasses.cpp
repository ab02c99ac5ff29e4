#include "skills/SkillClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "skills/effects/AtFeet.h"
#include "skills/effects/HealingMarkEffect.h"
#include "skills/effects/HealWaveEffect.h"
#include "skills/effects/RamEffect.h"

namespace Features::Player::Skills {

void AddSkillClasses() {
  ComponentClasses::Add<Views::AtFeet>();
  ComponentClasses::Add<Views::HealingMarkEffect>();
  ComponentClasses::Add<Views::HealWaveEffect>();
  ComponentClasses::Add<Views::RamEffect>();
  ComponentClasses::Add<Views::WindWallEffect>();
}

}  // namespace Features::Player::Skills
