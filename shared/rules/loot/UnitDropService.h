#pragma once
#include "shared/rules/loot/DropGenerationService.h"

namespace Backend::Shared::Services::Units {

/// Knows what each type of unit drops when it is killed: its loot table, and what running quests add to it.
class UnitDropService : public Handles<GetUnitDropOperation> {
public:
  UnitDropService(LootGeneration::DropGenerationService& dropGenerationService,
                  const LootGenerationUnitsConfig& lootGenerationUnitsConfig, SharedContext& sharedContext);

  /// Runtime drops are not stored in the profile: the caller must add them again after the next login.
  void AddRuntimeDrop(const Text& unitType, const AdditionalRuntimeDrop& config);
  void RemoveRuntimeDrop(const Text& unitType, const AdditionalRuntimeDrop& config);

  void Process(const GetUnitDropOperation& operation, DateTime utcTime) override;

private:
  LootGeneration::DropGenerationService& _dropGenerationService;
  const LootGenerationUnitsConfig& _lootGenerationUnitsConfig;
  std::map<Text, std::vector<AdditionalRuntimeDrop>> _unitAdditionalRuntimeDrop;
};

}  // namespace Backend::Shared::Services::Units
