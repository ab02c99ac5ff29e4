#pragma once

namespace Features::Quests {

/// Puts this folder's windows and widgets into the gallery.
void AddQuestViews();

}  // namespace Features::Quests
