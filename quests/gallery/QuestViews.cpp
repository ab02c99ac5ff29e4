/*
 * Fills the gallery with sample views of the quest HUD, the daily board and the season window. The
 * HUD view uses fixed texts, while the others run real services on a stage: MakeStage prepares
 * them, and shared operations then bring the quests into the wanted states. The board view
 * performs these operations before it creates the controller, so the window opens on a finished
 * situation.
 */
#include "quests/gallery/QuestViews.h"

#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "items/gallery/InventoryStage.h"
#include "quests/daily/DailyQuestsController.h"
#include "quests/QuestHUD.h"
#include "ui/gallery/Gallery.h"
#include "units/feedback/HUDView.h"

namespace Features::Quests {

using namespace Backend::Shared::Operations;
using UIBuilder::Gallery;
using UIBuilder::WidgetGroup;

namespace {

/// A story quest and three daily quests.
void ShowList(Gallery& gallery) {
  auto& bars = gallery.Builder().BuildWidget<Player::HUDView>("PlayerHUD", WidgetGroup::HUD, 2);
  QuestHUD& quests = *bars.GetObject().FindInChildren<QuestHUD>(true);
  // Joins text and count with a non-breaking space, as the live HUD does.
  auto say = [&](const char* key, const char* progress) { return gallery.Say(key) + "\u00a0" + progress; };
  // The count is plain text here, so the done flag beside it has to be kept in agreement by hand:
  // "(1/1)" goes with true, "(0/1)" with false.
  quests.Add({"story",
              gallery.Say("quest.wake_her"),
              {{"1", say("goal.wake_her.girl", "(1/1)"), true}, {"2", say("goal.wake_her.elder", "(0/1)"), false}}});
  quests.Add({"hunt", gallery.Say("quest.drill"), {{"1", say("goal.drill.upgrade", "(0/1)"), false}}});
  quests.Add({"salt", gallery.Say("quest.grave_salt"), {{"1", say("goal.grave_salt.gather", "(12/12)"), true}}});
  quests.Add({"coal", gallery.Say("quest.warm_coal"), {{"1", say("goal.warm_coal.gather", "(3/15)"), false}}});
}

/// The services of the board on the first day of a season, with a player who has some points.
Items::InventoryStage& MakeStage(Gallery& gallery, int64_t seasonPoints) {
  auto& stage = gallery.Make<Items::InventoryStage>(gallery);
  // The server clock is set to the start of the first season, so the view does not depend on the
  // day it is opened.
  int64_t start = stage.Get<Network::Shared::Configs::BattlePass::BattlePassConfig>().FirstSeasonStartTicks;
  stage.Get<Network::IBackendService>().SetupServerTime(Clock::Milliseconds(), {start});
  stage.Add<Player::CustomInteractablesService>();
  stage.Add<Timers::TimersService>();
  stage.Add<Notifications::NotificationsService>();
  stage.Add<QuestTexts>();
  stage.Add<BattlePass::BattlePassService>();
  stage.Give("seasonPoints", seasonPoints);
  return stage;
}

/// Reports all that a quest asks for.
void Complete(Items::InventoryStage& stage, const Text& questId) {
  // The quest must have an entry in the quest texts. Each objective is reported once with its full
  // count, so an objective of 12 is met by a single operation.
  for (const QuestObjective& objective : stage.Get<QuestTexts>().Find(questId)->Objectives) {
    ProcessQuestObjectiveProgressOperation progress;
    progress.ObjectiveType = objective.ObjectiveType;
    progress.Count = objective.Count;
    using Network::Shared::Configs::Quests::QuestValueCondition;
    // A value condition is met by sending back the very value it asks for. The cast yields null
    // for another kind of condition or for none, and the report then goes without parameters.
    if (auto* condition = dynamic_cast<const QuestValueCondition*>(objective.Condition.get()))
      progress.TextParameters[condition->ConditionType] = condition->ConditionValue;
    stage.Get<Network::IBackendService>().ProcessSharedOperation(progress);
  }
}

/// All daily quests but the last are completed; the last is on offer or started.
void ShowBoard(Gallery& gallery, bool isNew) {
  Items::InventoryStage& stage = MakeStage(gallery, isNew ? 8 : 37);
  auto& backend = stage.Get<Network::IBackendService>();
  backend.ProcessSharedOperation(RefreshDailyQuestsOperation());
  auto drawn = stage.Get<Backend::Shared::Services::Quests::DailyQuestsService>().CurrentQuests();
  // In the new view the last quest is skipped and stays on offer; otherwise all are started.
  for (const Text& questId : drawn)
    if (!isNew || questId != drawn.back()) backend.ProcessSharedOperation(StartDailyQuestOperation{questId});
  // Stops before the last quest: of three, indices 0 and 1 are completed. Adding to i rather than
  // subtracting from the size avoids unsigned wrap-around on an empty list.
  for (size_t i = 0; i + 1 < drawn.size(); i++) Complete(stage, drawn[i]);
  backend.ProcessSharedOperation(ClaimQuestRewardOperation{drawn.front()});

  // Created after the operations above, so its first flags and the window's first list already
  // include their results.
  auto& board = stage.Add<DailyQuestsController>();
  // Registering the board lets ShowWindow find its type and so its title.
  stage.Get<Player::CustomInteractablesService>().Add(board.DailyQuestInteractableId(), "QuestBoard", {0, 0, -1000},
                                                      {1, 0, 0, 0});
  gallery.World().TasksWhileAlive().Run(board.OpenDailyQuestsWindow(board.DailyQuestInteractableId()));
}

/// Two levels are reached, and one of their rewards is claimed.
void ShowSeason(Gallery& gallery) {
  // Calls the season widget's open callback directly, as a click would. The window must exist
  // before the next line looks for it in the scene.
  MakeStage(gallery, 75).Get<BattlePass::BattlePassService>().GetBattlePassWidgetSetupData().OnOpen();
  Scenes::FindFirst<BattlePass::BattlePassWindow>()->RewardClicked.Raise("river_free_1");
}

}  // namespace

void AddQuestViews() {
  Gallery::Add("QuestHUD", ShowList);
  Gallery::Add("DailyQuestsWindow", [](Gallery& gallery) { ShowBoard(gallery, true); });
  Gallery::Add("DailyQuestsWindow.Started", [](Gallery& gallery) { ShowBoard(gallery, false); });
  Gallery::Add("BattlePassWindow", ShowSeason);
}

}  // namespace Features::Quests
