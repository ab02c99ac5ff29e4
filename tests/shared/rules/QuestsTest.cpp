#include <gtest/gtest.h>

#include "shared/rules/Lookup.h"
#include "shared/rules/quests/DailyQuestsService.h"
#include "shared/rules/quests/QuestConditions.h"
#include "TestGame.h"

namespace Backend::Shared::Services::Quests {

using Lines = std::vector<std::string>;

ProcessQuestObjectiveProgressOperation Event(const Text& type, int64_t count = 1) {
  return {type, count, nullptr, {{"unit", "wolf"}}, nullptr};
}

struct QuestsTest : testing::Test {
  TestGame Game;
  QuestsService& All = Game.Get<QuestsService>();
  DailyQuestsService& Daily = Game.Get<DailyQuestsService>();

  void ListenToQuests() {
    Game.Listen("progress", All.QuestObjectiveProgressUpdated);
    Game.Listen("started", All.QuestStarted);
    Game.Listen("completed", All.QuestCompleted);
    Game.Listen("claimed", All.QuestRewardClaimed);
    Game.Listen("canceled", All.QuestCanceled);
    Game.Listen("removed", All.QuestRemoved);
  }
};

TEST_F(QuestsTest, TheStoryGoesOnFromQuestToQuest) {
  ListenToQuests();
  Game.Apply(ProcessQuestObjectiveProgressOperation{"kill", 1, nullptr, {{"unit", "bear"}}, nullptr});
  EXPECT_TRUE(Game.Heard.empty());
  Game.Apply(Event("kill", 5));
  Game.Apply(ClaimQuestRewardOperation{"wolves"});
  Game.Apply(Event("talk"));
  EXPECT_EQ(Game.Heard,
            (Lines{"progress wolves kill 2", "started home", "completed wolves", "claimed wolves", "removed wolves",
                   "progress home talk 1", "completed home", "claimed home", "removed home"}));
  EXPECT_EQ(Game.Count("stone"), 2);
  EXPECT_EQ(Game.Count("gems"), 5);
  EXPECT_TRUE(All.CurrentQuests().empty());
}

TEST_F(QuestsTest, ARewardWaitsUntilThereIsRoom) {
  Game.Apply(Event("kill", 2));
  Game.FillBackpack();
  Bytes before = Game.GetBytes();
  Game.Apply(ClaimQuestRewardOperation{"wolves"});
  EXPECT_EQ(Game.GetBytes(), before);

  Game.Apply(Event("talk"));  // its reward would come by itself
  EXPECT_TRUE(All.GetQuestInProgress("home"));
  Game.Player().RemoveItemTypesFromPlayer("stone", 1);
  Game.Apply(Event("anything"));
  EXPECT_FALSE(All.GetQuestInProgress("home"));
  EXPECT_EQ(Game.Count("gems"), 5);
}

TEST_F(QuestsTest, DailyQuestsAreRefreshedForFreeOrForMoney) {
  Game.Listen("refreshed", Daily.DailyQuestsRefreshed);
  Game.Apply(RefreshDailyQuestsOperation{false});
  ASSERT_EQ(Daily.CurrentQuests().size(), 2u);
  EXPECT_NE(Daily.CurrentQuests()[0], Daily.CurrentQuests()[1]);
  EXPECT_EQ(Daily.GetNextRefreshSeconds(Game.Now), 86400);

  Game.Apply(RefreshDailyQuestsOperation{false});
  Game.Apply(RefreshDailyQuestsOperation{true});  // no money
  Game.Give("gold", 25);
  Game.Apply(RefreshDailyQuestsOperation{true});
  EXPECT_EQ(Game.Count("gold"), 5);
  Game.Now = Game.Now.AddSeconds(86400);
  Game.Apply(RefreshDailyQuestsOperation{true});
  EXPECT_EQ(Game.Count("gold"), 5);
  EXPECT_EQ(Game.Heard, (Lines{"refreshed 0", "refreshed 1", "refreshed 0"}));

  Game.Now = Game.Now.AddSeconds(-10 * 86400);  // the clock had run ahead
  Game.Apply(RefreshDailyQuestsOperation{false});
  EXPECT_EQ(Game.Heard.size(), 4u);
}

TEST_F(QuestsTest, ARefreshPaysForWhatIsDoneAndDropsTheRest) {
  do {
    Game.Now = Game.Now.AddSeconds(86400);
    Game.Apply(RefreshDailyQuestsOperation{});
  } while (Daily.CurrentQuests()[0] != "dayOne");
  Text other = Daily.CurrentQuests()[1];
  Game.Apply(StartDailyQuestOperation{"dayOne"});
  Game.Apply(StartDailyQuestOperation{other});
  Game.Apply(StartDailyQuestOperation{"wolves"});  // on already, and no daily one
  Game.Apply(Event("jump"));
  Game.Listen("removed", Daily.DailyQuestRemoved);
  Game.Now = Game.Now.AddSeconds(86400);
  Game.Apply(RefreshDailyQuestsOperation{});
  EXPECT_EQ(Game.Heard, (Lines{"removed dayOne 1", "removed " + other.Value() + " 0"}));
  EXPECT_EQ(Game.Count("gold"), 7);
  EXPECT_EQ(All.CurrentQuests(), std::vector<Text>{"wolves"});
}

TEST_F(QuestsTest, ANoticeStaysWhileItsRewardHasNoRoom) {
  auto waitADay = [&] {
    Game.Now = Game.Now.AddSeconds(86400);
    Game.Apply(RefreshDailyQuestsOperation{});
  };
  do waitADay();
  while (!Contains(Daily.CurrentQuests(), "dayTwo"));
  Game.Apply(StartDailyQuestOperation{"dayTwo"});
  Game.Apply(Event("run"));
  Game.FillBackpack();
  Game.Listen("failed", Game.Player().ItemTakeFailed);
  Game.Listen("removed", Daily.DailyQuestRemoved);
  for (int day = 0; day < 2; day++) {
    waitADay();
    ASSERT_EQ(Daily.CurrentQuests().size(), 2u);
    EXPECT_EQ(Daily.CurrentQuests()[0], "dayTwo");
    EXPECT_NE(Daily.CurrentQuests()[1], "dayTwo");
  }
  EXPECT_EQ(Game.Heard.size(), 2u) << "the other notice was replaced each day";

  Game.Player().RemoveItemTypesFromPlayer("stone", 1);
  const int64_t stones = Game.Count("stone");
  Game.Apply(ClaimQuestRewardOperation{"dayTwo"});
  EXPECT_EQ(Game.Count("stone"), stones + 1);
  EXPECT_TRUE(Daily.GetQuestFinished("dayTwo"));
}

TEST_F(QuestsTest, ANoticeThatIsDrawnAgainIsNotFinished) {
  auto drawDayOne = [&] {
    do {
      Game.Now = Game.Now.AddSeconds(86400);
      Game.Apply(RefreshDailyQuestsOperation{});
    } while (Daily.CurrentQuests()[0] != "dayOne");
  };
  drawDayOne();
  Game.Apply(StartDailyQuestOperation{"dayOne"});
  Game.Apply(Event("jump"));
  Game.Apply(ClaimQuestRewardOperation{"dayOne"});
  ASSERT_TRUE(Daily.GetQuestFinished("dayOne"));
  drawDayOne();
  EXPECT_FALSE(Daily.GetQuestFinished("dayOne"));
}

TEST(QuestConditions, CompareTheParametersOfAnEvent) {
  ProcessQuestObjectiveProgressOperation event{"kill", 1, {{"level", 3}}, {{"unit", "wolf"}}, {{"night", true}}};
  auto value = [](const char* name, const char* value, ComparisonType comparison) {
    auto condition = std::make_shared<QuestValueCondition>();
    condition->ConditionType = name;
    condition->ConditionValue = value;
    condition->ComparisonType = comparison;
    return condition;
  };
  using enum ComparisonType;
  struct {
    const char* Name;
    const char* Value;
    ComparisonType Comparison;
    bool Holds;
  } cases[] = {
      {"level", "3", Equals, true},       {"level", "3", More, false},        {"level", "2", More, true},
      {"level", "3", LessOrEquals, true}, {"unit", "wolf", Equals, true},     {"unit", "Wolf", Equals, false},
      {"unit", "fox", NotEquals, true},   {"unit", "fox", More, true},        {"night", "True", Equals, true},
      {"night", "false", Equals, false},  {"moon", "full", NotEquals, false},
  };
  for (auto& c : cases)
    EXPECT_EQ(Holds(*value(c.Name, c.Value, c.Comparison), event), c.Holds) << c.Name << c.Value << int(c.Comparison);

  QuestConditionGroup group;
  EXPECT_TRUE(Holds(group, event));
  group.Operator = GroupOperator::Or;
  EXPECT_FALSE(Holds(group, event));
  group.Conditions = {value("unit", "fox", Equals), value("night", "true", Equals)};
  EXPECT_TRUE(Holds(group, event));
  EXPECT_THROW(Holds(*value("level", "three", Equals), event), std::exception);
}

}  // namespace Backend::Shared::Services::Quests
