#pragma once
#include "skills/learning/IReadOnlyPlayerStatsModel.h"
#include "skills/learning/IReadOnlySkillsModel.h"
#include "units/feedback/HUDUIService.h"

namespace Features::Player::Skills {

/// Shows a tip beside the hero's bars while he has skill or stat points to spend.
class LevelTipsService {
public:
  LevelTipsService(const Model::IReadOnlyPlayerStatsModel& statsModel, const Model::IReadOnlySkillsModel& skillsModel,
                   const LocalizationService& localizationService, const HUDUIService& hudService,
                   const SkillsConfig& skillsConfig);

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills
