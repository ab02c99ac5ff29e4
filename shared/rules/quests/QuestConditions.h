#pragma once
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/data/Operations.h"
#include "shared/rules/Vocabulary.h"

namespace Backend::Shared::Services::Quests {

/// Whether an event is one that the objective counts.
bool Holds(const QuestCondition& condition, const ProcessQuestObjectiveProgressOperation& event);

}  // namespace Backend::Shared::Services::Quests
