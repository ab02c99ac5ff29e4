#pragma once
#include "engine/base/Decimal.h"
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"

namespace Network::Shared::Configs::Quests {

/// Which events an objective counts.
struct QuestCondition {
  virtual ~QuestCondition() = default;

  static const Engine::KindsOf<QuestCondition>& AllKinds();
};

/// Several conditions joined by "and" or "or".
struct QuestConditionGroup : QuestCondition {
  GroupOperator Operator{};
  List<std::shared_ptr<QuestCondition>> Conditions;
  RECORD(Operator, Conditions)
};

/// Compares one parameter of the event with a value.
struct QuestValueCondition : QuestCondition {
  Quests::LocalizationSource LocalizationSource{};  // how the objective's text names the value
  Text ConditionType;                               // name of the parameter
  Text ConditionValue;
  Quests::ComparisonType ComparisonType{};
  RECORD(LocalizationSource, ConditionType, ConditionValue, ComparisonType)
};

/// Something to be done Count times.
struct QuestObjective {
  Text Id;             // unique within the quest
  Text ObjectiveType;  // the kind of event that counts
  int64_t Count = 0;
  Text NameLocalizationKey;                   // the values of the condition fill its placeholders
  std::shared_ptr<QuestCondition> Condition;  // none counts every event
  RECORD(Id, ObjectiveType, Count, NameLocalizationKey, Condition)
};

/// An item given as a quest reward.
struct QuestItemReward {
  Text ItemTypeId;
  int64_t Count = 0;
  RECORD(ItemTypeId, Count)
};

/// Something that happens in the world while a quest is active.
struct QuestScriptConfig {
  virtual ~QuestScriptConfig() = default;

  Text Id;
  Text ObjectiveId;  // only until this objective is done; none for the whole quest
  RECORD(Id, ObjectiveId)

  static const Engine::KindsOf<QuestScriptConfig>& AllKinds();
};

/// One quest.
struct Quest {
  Text Id;
  Text NameLocalizationKey;
  Text DescriptionLocalizationKey;
  bool AutoClaimReward = false;  // the reward is claimed automatically
  Decimal ShowPriority;          // the highest is listed first
  List<QuestObjective> Objectives;
  List<QuestItemReward> Rewards;
  List<std::shared_ptr<QuestScriptConfig>> Scripts;
  RECORD(Id, NameLocalizationKey, DescriptionLocalizationKey, AutoClaimReward, ShowPriority, Objectives, Rewards,
         Scripts)
};

/// All quests.
struct QuestsConfig {
  Text ObjectiveCountLocalizationKey;
  List<Quest> Quests;
  RECORD(ObjectiveCountLocalizationKey, Quests)
};

/// A step of the story.
struct StoryQuest {
  Text QuestId;
  RECORD(QuestId)
};

/// The story, in order.
struct StoryQuestsConfig {
  List<StoryQuest> Quests;
  RECORD(Quests)
};

/// A daily quest for a range of hero levels, both ends included.
struct QuestPoolItem {
  int32_t MinLevel = 0;
  int32_t MaxLevel = 0;
  Text QuestId;
  RECORD(MinLevel, MaxLevel, QuestId)
};

/// The quests of the day.
struct DailyQuestsConfig {
  int32_t QuestsRefreshRateSeconds = 0;  // until the next free refresh
  int32_t QuestsCount = 0;               // offered at a time
  Text CurrencyItemType;                 // pays for an early refresh
  int32_t Price = 0;
  Text DailyQuestInteractableId;  // the board in the hub that offers them
  Text AcceptDailyQuestLocalizationKey;
  List<QuestPoolItem> QuestsPool;
  Text RefreshLocalizationKey;
  Text QuestStartedLocalizationKey;
  Text QuestCompletedLocalizationKey;
  Text ClaimQuestRewardLocalizationKey;
  RECORD(QuestsRefreshRateSeconds, QuestsCount, CurrencyItemType, Price, DailyQuestInteractableId,
         AcceptDailyQuestLocalizationKey, QuestsPool, RefreshLocalizationKey, QuestStartedLocalizationKey,
         QuestCompletedLocalizationKey, ClaimQuestRewardLocalizationKey)
};

}  // namespace Network::Shared::Configs::Quests
