#pragma once
#include "core/analytics/IAnalyticsService.h"
#include "shared/rules/hero/PlayerLevelService.h"

namespace Features::Analytics {

/// Reports each new level of the hero.
class CharacterExperienceAnalytics {
public:
  CharacterExperienceAnalytics(Core::IAnalyticsService& analyticsService,
                               Backend::Shared::Services::PlayerExperience::PlayerLevelService& playerLevelService);

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
