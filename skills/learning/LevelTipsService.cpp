/*
 * Keeps the level tip in step with two counters of points. One closure is subscribed to both, and
 * a change of either makes it read both again.
 */
#include "skills/learning/LevelTipsService.h"

#include "core/container/Service.h"

namespace Features::Player::Skills {

LevelTipsService::LevelTipsService(const Model::IReadOnlyPlayerStatsModel& statsModel,
                                   const Model::IReadOnlySkillsModel& skillsModel,
                                   const LocalizationService& localizationService, const HUDUIService& hudService,
                                   const SkillsConfig& skillsConfig) {
  auto refresh = [&statsModel, &skillsModel, &hudService,
                  text = localizationService.Localize(skillsConfig.LevelAvailableLocalizationKey)](int32_t) {
    // The argument is ignored, as it tells of one counter only: with 0 skill points and 2 stat
    // points the tip must stay.
    bool hasPoints = skillsModel.SkillPoints().Value() > 0 || statsModel.StatPoints().Value() > 0;
    hudService.View().UpdateNewLevelTip(hasPoints, text);
  };
  skillsModel.SkillPoints().OnChange().Subscribe(_subscriptions, refresh);
  statsModel.StatPoints().OnChange().Subscribe(_subscriptions, refresh);
  // Shows the points that he has from the start, before any change.
  refresh(0);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::LevelTipsService>;
