#include "quests/QuestClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "quests/QuestHUD.h"

namespace Features::Quests {

void AddQuestClasses() {
  ComponentClasses::Add<QuestHUDObjectiveWidget>();
  ComponentClasses::Add<QuestHUDWidget>();
  ComponentClasses::Add<QuestHUD>();
}

}  // namespace Features::Quests
