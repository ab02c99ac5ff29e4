#include "engine/base/EnumNames.h"
#include "Rules.h"
#include "shared/data/configs/DialogsConfigs.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/data/configs/QuestScriptsConfigs.h"
#include "shared/data/configs/ShopsConfigs.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/quests/QuestConditions.h"

namespace ContentCheck {

using namespace Backend::Shared::Services;
using Network::Shared::Configs::Dialogs::DialogsConfig;
using Network::Shared::Configs::Generation::Hub::Spawn::NPCs::NPCsConfig;
using Network::Shared::Configs::Hub::HubChestsConfig;
using Network::Shared::Configs::Interactions::HubInteractablesConfig;

namespace {

/// A talk is reported when a dialog ends, so the unit needs one: its own, or one that the quest adds.
bool HasDialog(const Content& content, const Quest& quest, const Text& unitId) {
  auto addsDialog = [&](const auto& script) {
    auto* dialog = dynamic_cast<const AddDialogScriptConfig*>(script.get());
    return dialog && dialog->UnitId == unitId;
  };
  return std::ranges::any_of(content.Get<DialogsConfig>().Data,
                             [&](const auto& own) { return own.UnitId == unitId; }) ||
         std::ranges::any_of(quest.Scripts, addsDialog);
}

/// What the town's objective trackers can report any number of times while a quest is open. There are no enemies in
/// town, and it has no tracker for "OpenChest": its chest counts as an interaction.
std::vector<ProcessQuestObjectiveProgressOperation> EventsInTown(const Content& content, const Quest& quest) {
  std::vector<ProcessQuestObjectiveProgressOperation> events;
  auto add = [&](const char* objectiveType, SortedMap<std::string, Text> parameters) {
    events.push_back({.ObjectiveType = objectiveType, .Count = 1, .TextParameters = std::move(parameters)});
  };
  for (const auto& npc : content.Get<NPCsConfig>().Data)
    if (HasDialog(content, quest, npc.Id)) add("Talk", {{"UnitId", npc.Id}});
  for (const auto& thing : content.Get<HubInteractablesConfig>().Data)
    add("Interact", {{"InteractableType", thing.Type}});
  if (!content.Get<HubChestsConfig>().Data.empty()) add("Interact", {{"InteractableType", "Chest"}});
  for (const ShopConfig& shop : content.Get<ShopsConfig>().Data)
    for (const Product& product : shop.Products)
      for (const auto& item : product.Items) add("ItemTypeReceived", {{"Context", "Hub"}, {"ItemType", item.ItemType}});
  for (const MercenaryConfig& mercenary : content.Get<MercenariesConfig>().Data)
    for (const char* objectiveType : {"SummonMercenary", "UpgradeMercenary"})
      add(objectiveType, {{"Rarity", Text(EnumName(mercenary.Rarity))}});
  return events;
}

}  // namespace

void CheckStoryAfterDungeons(const Content& content, Problems& problems) {
  for (const StoryQuest& step : content.Get<StoryQuestsConfig>().Quests) {
    const Quest* quest = Find(content.Get<QuestsConfig>().Quests, &Quest::Id, step.QuestId);
    if (!quest) continue;  // reported as a broken reference
    const auto events = EventsInTown(content, *quest);
    for (const QuestObjective& objective : quest->Objectives) {
      auto counts = [&](const ProcessQuestObjectiveProgressOperation& event) {
        return event.ObjectiveType == objective.ObjectiveType &&
               (!objective.Condition || Quests::Holds(*objective.Condition, event));
      };
      Expect(problems, std::ranges::any_of(events, counts),
             "QuestsConfig.Quests[{}]: {} can't be reached after the last dungeon", quest->Id, objective.Id);
    }
  }
}

}  // namespace ContentCheck
