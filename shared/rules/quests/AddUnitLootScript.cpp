/*
 * Registers an extra drop for a unit type when the script runs, and keeps both values so that Stop
 * can withdraw the same drop.
 */
#include "shared/rules/quests/AddUnitLootScript.h"

#include "core/container/Service.h"

namespace Backend::Shared::Services::Quests::Scripts {

void AddUnitLootScript::OnRun(const AddUnitLootScriptConfig& config) {
  _unitType = config.UnitType;
  _additionalRuntimeDrop = {config.ItemType, config.DropChance};
  _unitDropService.AddRuntimeDrop(_unitType, _additionalRuntimeDrop);
}

}  // namespace Backend::Shared::Services::Quests::Scripts

template struct Core::Service<Backend::Shared::Services::Quests::Scripts::AddUnitLootScript>;
