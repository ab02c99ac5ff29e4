#pragma once
#include "shared/rules/loot/DropGenerationService.h"

namespace Backend::Shared::Services::Chests {

/// Drops the loot of the chests that the hero opens.
class ChestDropService : public Handles<OpenChestOperation> {
public:
  ChestDropService(LootGeneration::DropGenerationService& dropGenerationService, const ChestsConfig& chestsConfig,
                   SharedContext& sharedContext, OperationCallbacksQueue& operationCallbacksQueue,
                   ISharedLogger& sharedLogger);

  /// The chest's id and the ids of the dropped items. Not raised for an empty chest.
  OperationCallback<Text, std::vector<Text>> ChestDropGenerated;

  void Process(const OpenChestOperation& operation, DateTime utcTime) override;

private:
  LootGeneration::DropGenerationService& _dropGenerationService;
  const ChestsConfig& _chestsConfig;
  ISharedLogger& _sharedLogger;
};

}  // namespace Backend::Shared::Services::Chests
