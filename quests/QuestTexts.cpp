/*
 * Looks up quests in the configuration and fills names into the texts of their objectives.
 * Describe has AddNames walk the objective's conditions and collect a name for each value
 * condition; these become the numbered arguments of the localized text. GetName chooses where a
 * name comes from by the condition's LocalizationSource. The class stores only references, so the
 * configurations and services must outlive it.
 */
#include "quests/QuestTexts.h"

#include "core/container/Service.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace Features::Quests {

using Network::Shared::Configs::Quests::LocalizationSource;
using Network::Shared::Configs::Quests::QuestConditionGroup;

QuestTexts::QuestTexts(const QuestsConfig& questsConfig, const LocalizationService& localizationService,
                       const Units::UnitsService& unitsService, const NPCsConfig& npcsConfig,
                       const Items::ItemsService& itemsService,
                       const Player::CustomInteractablesService& customInteractablesService)
    : _questsConfig(questsConfig),
      _localizationService(localizationService),
      _unitsService(unitsService),
      _npcsConfig(npcsConfig),
      _itemsService(itemsService),
      _customInteractablesService(customInteractablesService) {}

// The pointer leads into the configuration's own list and is valid only as long as that list is
// unchanged.
const Quest* QuestTexts::Find(const Text& questId) const {
  auto found = std::ranges::find(_questsConfig.Quests, questId, &Quest::Id);
  if (found != _questsConfig.Quests.end()) return &*found;
  Log::WarnOnce("quest " + questId.Value(), "The quest {} is not shown: nothing describes it", questId);
  return nullptr;
}

std::string QuestTexts::Describe(const QuestObjective& objective) const {
  std::vector<std::string> names;
  AddNames(objective.Condition.get(), names);
  // With the single name Wolf, the arguments are Wolf, {1}, {2} and so on up to {9}. "Slay {0}
  // ({1}/{2})" then becomes "Slay Wolf ({1}/{2})", with the later placeholders left for another
  // step.
  constexpr size_t MostPlaceholders = 10;
  while (names.size() < MostPlaceholders) names.push_back(fmt::format("{{{}}}", names.size()));  // keep their braces
  std::vector<FormatArgument> arguments(names.begin(), names.end());
  std::string text;
  AppendFormat(text, Localize(objective.NameLocalizationKey), arguments);
  return text;
}

// Goes depth first, so the order of the conditions decides the numbers: a group of A and a group
// of B and C gives {0}, {1} and {2}. A null condition fails both casts and adds nothing, as does
// any other kind.
void QuestTexts::AddNames(const QuestCondition* condition, std::vector<std::string>& names) const {
  if (auto* group = dynamic_cast<const QuestConditionGroup*>(condition))
    for (const auto& part : group->Conditions) AddNames(part.get(), names);
  if (auto* value = dynamic_cast<const QuestValueCondition*>(condition)) names.push_back(GetName(*value));
}

Text QuestTexts::GetName(const QuestValueCondition& condition) const {
  const Text& value = condition.ConditionValue;
  switch (condition.LocalizationSource) {
    case LocalizationSource::UnitType:
      return _localizationService.Localize(_unitsService.GetUnitTypeInfo(value).NameLocalizationKey);
    case LocalizationSource::UnitId:
      return GetUnitName(value);
    case LocalizationSource::ItemType:
      return _itemsService.GetItemName(value);
    case LocalizationSource::InteractableType:
      return _customInteractablesService.GetInteractableNameByType(value);
    default:
      // Other sources have no lookup here, so the raw value is shown.
      return value;
  }
}

// Tries the units service first, then the NPC configuration, and falls back to the id itself.
Text QuestTexts::GetUnitName(const Text& unitId) const {
  if (auto unit = _unitsService.TryGetUnit(unitId))
    return _localizationService.Localize(unit->Data.NameLocalizationKey);
  // Town NPCs are also named in scenes where they are not spawned.
  auto npc =
      std::ranges::find(_npcsConfig.Data, unitId, &Network::Shared::Configs::Generation::Hub::Spawn::NPCs::NPCData::Id);
  if (npc == _npcsConfig.Data.end()) return unitId;
  // An NPC found this way gets the name of its unit type.
  return _localizationService.Localize(_unitsService.GetUnitTypeInfo(npc->UnitType).NameLocalizationKey);
}

}  // namespace Features::Quests

template struct Core::Service<Features::Quests::QuestTexts>;
