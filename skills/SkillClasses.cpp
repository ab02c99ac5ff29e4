/*
 * Registers the component classes of the skill effects, the skill windows and their widgets in a
 * single call.
 */
#include "skills/SkillClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "skills/effects/AtFeet.h"
#include "skills/effects/HealingMarkEffect.h"
#include "skills/effects/HealWaveEffect.h"
#include "skills/effects/RamEffect.h"
#include "skills/windows/DistributionWindowReferenceContainer.h"
#include "skills/windows/SkillWindow.h"
#include "skills/windows/TechTreeWindow.h"

namespace Features::Player::Skills {

// A new component class needs its own line here and an include that declares it. Some includes
// serve several lines, as the widgets have no headers of their own here. The lines are sorted by
// name within each namespace, which makes a forgotten class easier to spot.
void AddSkillClasses() {
  ComponentClasses::Add<Leveling::Views::DistributionWindowReferenceContainer>();
  ComponentClasses::Add<Leveling::Views::StatDistributionWidget>();
  ComponentClasses::Add<Views::AtFeet>();
  ComponentClasses::Add<Views::HealingMarkEffect>();
  ComponentClasses::Add<Views::HealWaveEffect>();
  ComponentClasses::Add<Views::RamEffect>();
  ComponentClasses::Add<Views::SimpleSkillWidget>();
  ComponentClasses::Add<Views::SkillDragNDropWidget>();
  ComponentClasses::Add<Views::SkillStatWidget>();
  ComponentClasses::Add<Views::SkillWindow>();
  ComponentClasses::Add<Views::StatsGroupWidget>();
  ComponentClasses::Add<Views::TechTreeSkillWidget>();
  ComponentClasses::Add<Views::TechTreeSlotWidget>();
  ComponentClasses::Add<Views::TechTreeWindow>();
  ComponentClasses::Add<Views::WindWallEffect>();
}

}  // namespace Features::Player::Skills
