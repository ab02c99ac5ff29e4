/*
 * Applies DESCRIBE to the quest records and lists the kinds of condition that a pointer to
 * QuestCondition can stand for.
 */
#include "shared/data/configs/QuestsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Quests {
DESCRIBE(QuestConditionGroup)
DESCRIBE(QuestValueCondition)
DESCRIBE(QuestObjective)
DESCRIBE(QuestItemReward)
DESCRIBE(QuestScriptConfig)
DESCRIBE(Quest)
DESCRIBE(QuestsConfig)
DESCRIBE(StoryQuest)
DESCRIBE(StoryQuestsConfig)
DESCRIBE(QuestPoolItem)
DESCRIBE(DailyQuestsConfig)

const KindsOf<QuestCondition>& QuestCondition::AllKinds() {
  // A group holds pointers to the base, so groups can nest, with value conditions as the leaves.
  static const auto kinds = KindsOf<QuestCondition>().Add<QuestConditionGroup>().Add<QuestValueCondition>();
  return kinds;
}
}  // namespace Network::Shared::Configs::Quests
