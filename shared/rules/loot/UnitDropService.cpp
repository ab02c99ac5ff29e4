/*
 * Answers a request for a unit's loot by pairing the loot table of its type with the drops
 * registered at run time for that type, and hands both to DropGenerationService. The runtime drops
 * live in a map keyed by unit type, which AddRuntimeDrop and RemoveRuntimeDrop change.
 */
#include "shared/rules/loot/UnitDropService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Units {

UnitDropService::UnitDropService(LootGeneration::DropGenerationService& dropGenerationService,
                                 const LootGenerationUnitsConfig& lootGenerationUnitsConfig,
                                 SharedContext& sharedContext)
    : Handles(sharedContext),
      _dropGenerationService(dropGenerationService),
      _lootGenerationUnitsConfig(lootGenerationUnitsConfig) {}

void UnitDropService::AddRuntimeDrop(const Text& unitType, const AdditionalRuntimeDrop& config) {
  _unitAdditionalRuntimeDrop[unitType].push_back(config);
}

void UnitDropService::RemoveRuntimeDrop(const Text& unitType, const AdditionalRuntimeDrop& config) {
  auto& drops = _unitAdditionalRuntimeDrop[unitType];
  // Removes one equal entry only, so a drop added twice must be removed twice. An unknown drop
  // changes nothing.
  if (auto found = std::ranges::find(drops, config); found != drops.end()) drops.erase(found);
}

void UnitDropService::Process(const GetUnitDropOperation& operation, DateTime) {
  // The table may be null; the runtime drops are then still rolled.
  auto* table = Find(_lootGenerationUnitsConfig.DropChances, &LootGenerationUnitConfig::UnitType, operation.UnitType);
  _dropGenerationService.GenerateLootFromConfig(table, _unitAdditionalRuntimeDrop[operation.UnitType],
                                                operation.Position, operation.RotationEuler);
}

}  // namespace Backend::Shared::Services::Units

template struct Core::Service<Backend::Shared::Services::Units::UnitDropService>;
