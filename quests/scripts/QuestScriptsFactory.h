#pragma once
#include "core/container/Container.h"
#include "shared/rules/quests/QuestScript.h"

namespace Features::Quests {

using Backend::Shared::Services::Quests::QuestScript;
using Backend::Shared::Services::Quests::QuestScriptOf;
using Network::Shared::Configs::Quests::QuestScriptConfig;

/// The quest scripts that a scene supports: a class for each configuration type. A new script is a class that derives
/// from `QuestScriptOf<ItsConfig>`, and a line in the tables of the .cpp.
struct QuestScriptsFactory {
  using Maker = std::unique_ptr<QuestScript> (*)(Container&);
  std::unordered_map<std::type_index, Maker> Makers;

  /// Null when this scene doesn't support the script.
  std::unique_ptr<QuestScript> Make(const QuestScriptConfig& config, Container& container) const;
};

QuestScriptsFactory HubQuestScripts();
QuestScriptsFactory DungeonQuestScripts();

}  // namespace Features::Quests
