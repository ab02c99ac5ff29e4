/*
 * Adds the components of the quest HUD, the daily quests and the battle pass to ComponentClasses
 * in one call.
 */
#include "quests/QuestClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "quests/daily/DailyQuestsWindow.h"
#include "quests/QuestHUD.h"
#include "quests/season/BattlePassWindow.h"
#include "quests/season/FlickeringController.h"

namespace Features::Quests {

// A new component class needs a line here before templates can name it. Widgets that are parts of
// others, such as QuestHUDObjectiveWidget, are listed too.
void AddQuestClasses() {
  ComponentClasses::Add<QuestHUDObjectiveWidget>();
  ComponentClasses::Add<QuestHUDWidget>();
  ComponentClasses::Add<QuestHUD>();
  ComponentClasses::Add<DailyQuestWidget>();
  ComponentClasses::Add<DailyQuestsWindow>();
  ComponentClasses::Add<BattlePass::BattlePassWidget>();
  ComponentClasses::Add<BattlePass::BattlePassRewardItemWidget>();
  ComponentClasses::Add<BattlePass::BattlePassLevelWidget>();
  ComponentClasses::Add<BattlePass::BattlePassWindow>();
  ComponentClasses::Add<BattlePass::FlickeringController>();
}

}  // namespace Features::Quests
