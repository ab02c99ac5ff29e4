/*
 * Maps the type of a script's configuration to a function that creates the script. The container
 * builds the instance and supplies its dependencies, so the tables name only types. The dungeon's
 * table starts as a copy of the hub's and adds to it.
 */
#include "quests/scripts/QuestScriptsFactory.h"

#include "quests/scripts/DialogQuestScripts.h"
#include "quests/scripts/InteractablesQuestScripts.h"
#include "quests/scripts/RunStoryCinematicQuestScript.h"
#include "quests/scripts/SpawnUnitsQuestScripts.h"

namespace Features::Quests {

namespace {

// Gives all scripts a creator of the same signature, so that a plain function pointer can stand in
// the table.
template <class T>
std::unique_ptr<QuestScript> New(Container& container) {
  return container.CreateInstance<T>();
}

}  // namespace

std::unique_ptr<QuestScript> QuestScriptsFactory::Make(const QuestScriptConfig& config, Container& container) const {
  // Looks up the object's actual type, not the declared base. The match is exact: a configuration
  // derived from a listed one isn't found.
  auto maker = Makers.find(typeid(config));
  return maker == Makers.end() ? nullptr : maker->second(container);
}

QuestScriptsFactory HubQuestScripts() {
  return {{{typeid(AddDialogScriptConfig), &New<AddDialogQuestScript>},
           {typeid(StartDialogScriptConfig), &New<StartDialogQuestScript>},
           {typeid(RunStoryCinematicScriptConfig), &New<RunStoryCinematicQuestScript>}}};
}

QuestScriptsFactory DungeonQuestScripts() {
  // A script added to the hub is thus available in dungeons too. `insert` keeps an existing entry,
  // so a line below can't replace one from the hub.
  QuestScriptsFactory scripts = HubQuestScripts();
  scripts.Makers.insert({{typeid(SpawnDungeonNpcScriptConfig), &New<SpawnDungeonNPCQuestScript>},
                         {typeid(SpawnEnemiesScriptConfig), &New<SpawnEnemiesQuestScript>},
                         {typeid(SpawnInteractablesScriptConfig), &New<SpawnCustomInteractablesQuestScript>},
                         {typeid(DropInteractablesScriptConfig), &New<DropCustomInteractablesQuestScript>}});
  return scripts;
}

}  // namespace Features::Quests
