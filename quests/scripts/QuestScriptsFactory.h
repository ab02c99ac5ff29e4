#pragma once
#include "core/container/Container.h"
#include "shared/rules/quests/QuestScript.h"

namespace Features::Quests {

using Backend::Shared::Services::Quests::QuestScript;
using Backend::Shared::Services::Quests::QuestScriptOf;
using Network::Shared::Configs::Quests::QuestScriptConfig;

/// Which scripts of quests a scene plays: a class for each kind of configuration. A new script is a class that derives
/// from `QuestScriptOf<ItsConfig>`, and a line in the tables of the .cpp.
struct QuestScriptsFactory {
  using Maker = std::unique_ptr<QuestScript> (*)(Container&);
  std::unordered_map<std::type_index, Maker> Makers;

  /// None when this scene plays no such script.
  std::unique_ptr<QuestScript> Make(const QuestScriptConfig& config, Container& container) const;
};

QuestScriptsFactory HubQuestScripts();
QuestScriptsFactory DungeonQuestScripts();

}  // namespace Features::Quests
