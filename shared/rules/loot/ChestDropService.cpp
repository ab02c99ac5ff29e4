#include "shared/rules/loot/ChestDropService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Chests {

ChestDropService::ChestDropService(LootGeneration::DropGenerationService& dropGenerationService,
                                   const ChestsConfig& chestsConfig, SharedContext& sharedContext,
                                   OperationCallbacksQueue& operationCallbacksQueue)
    : Handles(sharedContext),
      ChestDropGenerated(operationCallbacksQueue),
      _dropGenerationService(dropGenerationService),
      _chestsConfig(chestsConfig) {}

void ChestDropService::Process(const OpenChestOperation& operation, DateTime) {
  auto* chest = Find(_chestsConfig.Data, &ChestConfig::ChestType, operation.ChestTypeId);
  std::vector<Text> items =
      _dropGenerationService.GenerateLootFromConfig(chest, {}, operation.Position, operation.RotationEuler);
  if (!items.empty()) ChestDropGenerated.Enqueue(operation.ChestId, items);
}

}  // namespace Backend::Shared::Services::Chests

template struct Core::Service<Backend::Shared::Services::Chests::ChestDropService>;
