#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "skills/casting/SkillsService.h"
#include "units/teams/TeamsService.h"

namespace Features::AI {

using Player::Skills::SkillsService;
using Teams::TeamsService;

/// The task that succeeds when it makes sense for the unit to cast its skill, as the skill's UseCondition says. It
/// belongs behind CanUseSkill. Without a condition it never does.
TaskPointer MakeSkillCondition(const OwnerData& owner, const SkillData& skill, const Units::UnitsService& unitsService,
                               const TeamsService& teamsService, const SkillsService& skillsService);

}  // namespace Features::AI
