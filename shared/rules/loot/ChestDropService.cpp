/*
 * Looks up an opened chest's configuration by type, lets the drop generator make its loot at the
 * chest's position and rotation, and queues a callback with the ids of what dropped.
 */
#include "shared/rules/loot/ChestDropService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/SharedContext.h"
#include "shared/rules/UnknownContent.h"

namespace Backend::Shared::Services::Chests {

ChestDropService::ChestDropService(LootGeneration::DropGenerationService& dropGenerationService,
                                   const ChestsConfig& chestsConfig, SharedContext& sharedContext,
                                   OperationCallbacksQueue& operationCallbacksQueue, ISharedLogger& sharedLogger)
    : Handles(sharedContext),
      ChestDropGenerated(operationCallbacksQueue),
      _dropGenerationService(dropGenerationService),
      _chestsConfig(chestsConfig),
      _sharedLogger(sharedLogger) {}

void ChestDropService::Process(const OpenChestOperation& operation, DateTime) {
  auto* chest = Find(_chestsConfig.Data, &ChestConfig::ChestType, operation.ChestTypeId);
  // A type that is not in the configuration gives a warning instead of an exception, and nothing
  // drops.
  if (!chest) return WarnOfSkipped(_sharedLogger, "chest type", operation.ChestTypeId, "an opened chest");
  std::vector<Text> items =
      _dropGenerationService.GenerateLootFromConfig(chest, {}, operation.Position, operation.RotationEuler);
  // The callback names the single chest by ChestId, whereas the lookup above uses its type.
  if (!items.empty()) ChestDropGenerated.Enqueue(operation.ChestId, items);
}

}  // namespace Backend::Shared::Services::Chests

template struct Core::Service<Backend::Shared::Services::Chests::ChestDropService>;
