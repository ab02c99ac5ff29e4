#pragma once
#include "core/localization/LocalizationService.h"
#include "items/ItemsService.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "units/interaction/CustomInteractablesService.h"
#include "units/registry/UnitsService.h"

namespace Features::Quests {

using Network::Shared::Configs::Quests::Quest;
using Network::Shared::Configs::Quests::QuestObjective;

/// Builds the localized texts of quests.
class QuestTexts {
public:
  using QuestsConfig = Network::Shared::Configs::Quests::QuestsConfig;
  using NPCsConfig = Network::Shared::Configs::Generation::Hub::Spawn::NPCs::NPCsConfig;

  QuestTexts(const QuestsConfig& questsConfig, const LocalizationService& localizationService,
             const Units::UnitsService& unitsService, const NPCsConfig& npcsConfig,
             const Items::ItemsService& itemsService,
             const Player::CustomInteractablesService& customInteractablesService);

  /// Null when the configuration no longer has the quest; that is logged once.
  const Quest* Find(const Text& questId) const;

  std::string Localize(const Text& key) const { return _localizationService.Localize(key); }

  /// The objective's localized text, with the names of its units, items and interactables filled in.
  std::string Describe(const QuestObjective& objective) const;

private:
  using QuestCondition = Network::Shared::Configs::Quests::QuestCondition;
  using QuestValueCondition = Network::Shared::Configs::Quests::QuestValueCondition;

  void AddNames(const QuestCondition* condition, std::vector<std::string>& names) const;
  Text GetName(const QuestValueCondition& condition) const;
  Text GetUnitName(const Text& unitId) const;

  const QuestsConfig& _questsConfig;
  const LocalizationService& _localizationService;
  const Units::UnitsService& _unitsService;
  const NPCsConfig& _npcsConfig;
  const Items::ItemsService& _itemsService;
  const Player::CustomInteractablesService& _customInteractablesService;
};

}  // namespace Features::Quests
