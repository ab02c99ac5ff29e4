/*
 * Turns every NewLevelAchieved signal of the level service into one level-up event.
 */
#include "analytics/CharacterExperienceAnalytics.h"

#include "core/container/Service.h"

namespace Features::Analytics {

CharacterExperienceAnalytics::CharacterExperienceAnalytics(
    Core::IAnalyticsService& analyticsService,
    Backend::Shared::Services::PlayerExperience::PlayerLevelService& playerLevelService) {
  // The lambda keeps a reference to analyticsService, which must outlive the subscription. The
  // level argument is dropped.
  playerLevelService.NewLevelAchieved.Subscribe(
      _subscriptions, [&analyticsService](int32_t) { analyticsService.SendCharacterLevelUpEvent(); });
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::CharacterExperienceAnalytics>;
