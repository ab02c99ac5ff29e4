/*
 * Turns the callbacks of the quest and daily quest rules into analytics events. Claimed rewards
 * and paid refreshes are resources, so they pass through ResourceReports and its filter of item
 * types. A cancelled daily quest goes directly to the analytics service. The callbacks carry no
 * amounts, which are read from the quest configurations when the event comes.
 */
#include "analytics/QuestsAnalytics.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"

namespace Features::Analytics {

using Network::Shared::Configs::Quests::Quest;
using Network::Shared::Configs::Quests::QuestItemReward;

QuestsAnalytics::QuestsAnalytics(const AnalyticsConfig& analyticsConfig, Core::IAnalyticsService& analyticsService,
                                 Backend::Shared::Services::Quests::QuestsService& questsService,
                                 Backend::Shared::Services::Quests::DailyQuestsService& dailyQuestsService,
                                 const DailyQuestsConfig& dailyQuestsConfig, const QuestsConfig& questsConfig)
    : _analyticsService(analyticsService),
      _reports(analyticsService, analyticsConfig),
      _dailyQuestsConfig(dailyQuestsConfig),
      _questsConfig(questsConfig) {
  questsService.QuestRewardClaimed.Subscribe(_subscriptions, this, &QuestsAnalytics::OnQuestRewardClaimed);
  dailyQuestsService.DailyQuestsRefreshed.Subscribe(_subscriptions, this, &QuestsAnalytics::OnDailyQuestsRefreshed);
  dailyQuestsService.DailyQuestRemoved.Subscribe(_subscriptions, this, &QuestsAnalytics::OnDailyQuestRemoved);
}

void QuestsAnalytics::OnQuestRewardClaimed(const Text& questId) {
  const Quest& quest = Backend::Shared::Services::Get(_questsConfig.Quests, &Quest::Id, questId);
  // Each reward is filtered by itself, so a quest with three rewards, of which two have a listed
  // item type, gives two events.
  for (const QuestItemReward& reward : quest.Rewards)
    _reports.SendSource(reward.ItemTypeId, reward.Count, SourceContext::QuestReward);
}

// A free refresh costs nothing and is not reported. For a paid one the price is the fixed one in
// the configuration, however many refreshes came before.
void QuestsAnalytics::OnDailyQuestsRefreshed(bool paid) {
  if (paid)
    _reports.SendSink(_dailyQuestsConfig.CurrencyItemType, _dailyQuestsConfig.Price, SinkContext::DailyQuestsRefresh);
}

void QuestsAnalytics::OnDailyQuestRemoved(const Text& questId, bool completed) {
  // Removal after completion is the normal end of a daily quest, so only an unfinished one counts
  // as cancelled.
  if (!completed) _analyticsService.SendDailyQuestCancel(questId);
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::QuestsAnalytics>;
