#pragma once

namespace Features::Quests {

/// Makes the components of this folder known to the templates.
void AddQuestClasses();

}  // namespace Features::Quests
