#pragma once

namespace Features::Quests {

/// Registers this folder's component classes, so that templates can name them.
void AddQuestClasses();

}  // namespace Features::Quests
