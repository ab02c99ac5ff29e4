/*
 * Ties an extra drop to the running of a quest: starting the script adds it to the drop service,
 * stopping takes it out.
 */
#pragma once
#include "shared/rules/loot/UnitDropService.h"
#include "shared/rules/quests/QuestScript.h"

namespace Backend::Shared::Services::Quests::Scripts {

/// Makes units of a type drop a quest item.
class AddUnitLootScript : public QuestScriptOf<AddUnitLootScriptConfig> {
public:
  explicit AddUnitLootScript(Units::UnitDropService& unitDropService) : _unitDropService(unitDropService) {}

  // Relies on Run having come first, since OnRun stores the values passed here.
  void Stop() override { _unitDropService.RemoveRuntimeDrop(_unitType, _additionalRuntimeDrop); }

protected:
  void OnRun(const AddUnitLootScriptConfig& config) override;

private:
  Units::UnitDropService& _unitDropService;
  Text _unitType;
  Units::AdditionalRuntimeDrop _additionalRuntimeDrop;
};

}  // namespace Backend::Shared::Services::Quests::Scripts
