/*
 * Adds a gallery view that shows the quest list within the player's HUD, filled with four sample
 * quests.
 */
#include "quests/QuestViews.h"

#include "quests/QuestHUD.h"
#include "ui/gallery/Gallery.h"
#include "units/feedback/HUDView.h"

namespace Features::Quests {

using UIBuilder::Gallery;
using UIBuilder::WidgetGroup;

namespace {

/// A step of the story and the three notices of the day.
void ShowList(Gallery& gallery) {
  auto& bars = gallery.Builder().BuildWidget<Player::HUDView>("PlayerHUD", WidgetGroup::HUD, 2);
  QuestHUD& quests = *bars.GetObject().FindInChildren<QuestHUD>(true);
  auto say = [&](const char* key, const char* progress) { return gallery.Say(key) + progress; };
  // One goal is reached and one is open, so this quest stays open. No sample sets a priority, so
  // when room is short the lower ones in the list shrink first.
  quests.Add({"story",
              gallery.Say("quest.wake_her"),
              {{"1", say("goal.wake_her.girl", " (1/1)"), true}, {"2", say("goal.wake_her.elder", " (0/1)"), false}}});
  quests.Add({"hunt", gallery.Say("quest.drill"), {{"1", say("goal.drill.upgrade", " (0/1)"), false}}});
  // Its only goal is complete, so it counts as done, and the coal quest added next is placed above
  // it.
  quests.Add({"salt", gallery.Say("quest.grave_salt"), {{"1", say("goal.grave_salt.gather", " (12/12)"), true}}});
  quests.Add({"coal", gallery.Say("quest.warm_coal"), {{"1", say("goal.warm_coal.gather", " (3/15)"), false}}});
}

}  // namespace

void AddQuestViews() { Gallery::Add("QuestHUD", ShowList); }

}  // namespace Features::Quests
