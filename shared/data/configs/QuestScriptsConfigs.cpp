/*
 * Applies DESCRIBE to the concrete quest scripts and lists them as the kinds of QuestScriptConfig.
 * The list is defined here and not beside the base, because the derived types are declared in a
 * header that itself includes the base's header.
 */
#include "shared/data/configs/QuestScriptsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Quests {
DESCRIBE(AddDialogScriptConfig)
DESCRIBE(StartDialogScriptConfig)
DESCRIBE(RunStoryCinematicScriptConfig)
DESCRIBE(AddUnitLootScriptConfig)
DESCRIBE(DropInteractablesScriptConfig)
DESCRIBE(SpawnInteractablesScriptConfig)
DESCRIBE(SpawnEnemiesScriptConfig)
DESCRIBE(SpawnDungeonNpcScriptConfig)

const KindsOf<QuestScriptConfig>& QuestScriptConfig::AllKinds() {
  // Built once, on the first call. A new script type has to be added here as well as described
  // above; the base itself is not in the list.
  static const auto kinds = KindsOf<QuestScriptConfig>()
                                .Add<AddDialogScriptConfig>()
                                .Add<StartDialogScriptConfig>()
                                .Add<RunStoryCinematicScriptConfig>()
                                .Add<AddUnitLootScriptConfig>()
                                .Add<DropInteractablesScriptConfig>()
                                .Add<SpawnInteractablesScriptConfig>()
                                .Add<SpawnEnemiesScriptConfig>()
                                .Add<SpawnDungeonNpcScriptConfig>();
  return kinds;
}
}  // namespace Network::Shared::Configs::Quests
