/*
 * Links the quest rules to analytics through subscriptions alone: after construction nothing has
 * to call the object.
 */
#pragma once
#include "analytics/ResourceReports.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/quests/DailyQuestsService.h"

namespace Features::Analytics {

/// Reports quest rewards, paid refreshes, and daily quests that were removed unfinished.
class QuestsAnalytics {
public:
  using QuestsConfig = Network::Shared::Configs::Quests::QuestsConfig;
  using DailyQuestsConfig = Network::Shared::Configs::Quests::DailyQuestsConfig;

  QuestsAnalytics(const AnalyticsConfig& analyticsConfig, Core::IAnalyticsService& analyticsService,
                  Backend::Shared::Services::Quests::QuestsService& questsService,
                  Backend::Shared::Services::Quests::DailyQuestsService& dailyQuestsService,
                  const DailyQuestsConfig& dailyQuestsConfig, const QuestsConfig& questsConfig);

private:
  void OnQuestRewardClaimed(const Text& questId);
  void OnDailyQuestsRefreshed(bool paid);
  void OnDailyQuestRemoved(const Text& questId, bool completed);

  // Used directly for cancelled daily quests, which have no item type to filter by.
  Core::IAnalyticsService& _analyticsService;
  ResourceReports _reports;
  // Both configurations are held by reference and read when a callback comes, so they must outlive
  // this object.
  const DailyQuestsConfig& _dailyQuestsConfig;
  const QuestsConfig& _questsConfig;
  // Declared last and so destroyed first, which ends the callbacks before the fields they use are
  // gone.
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
