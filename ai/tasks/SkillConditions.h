#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"
#include "skills/casting/SkillsService.h"
#include "units/teams/TeamsService.h"

namespace Features::AI {

using Player::Skills::SkillsService;
using Teams::TeamsService;

/// Creates the task that succeeds when the UseCondition of the unit's skill holds. Place it after CanUseSkill. Without
/// a condition it always returns Failure.
TaskPointer MakeSkillCondition(const OwnerData& owner, const SkillData& skill, const Units::UnitsService& unitsService,
                               const TeamsService& teamsService, const SkillsService& skillsService);

}  // namespace Features::AI
