#pragma once

namespace Features::Quests {

/// Puts this folder's windows and widgets into the gallery. Called once at the start of the program.
void AddQuestViews();

}  // namespace Features::Quests
