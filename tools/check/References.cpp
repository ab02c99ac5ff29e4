/*
 * Checks that names used in the configuration exist. CollectNames gathers the known names for each
 * kind of target, CheckReferences visits the texts of the documents, and FindTarget decides from
 * record and field which set a value must be in. Fields that look like references but are in no
 * table are reported as well, so new ones can't slip by unnoticed. Conditions of quests take a
 * second pass, as the meaning of their value depends on the objective.
 */
#include "References.h"

#include "engine/base/EnumNames.h"
#include "shared/data/configs/AIConfigs.h"
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/configs/FractionsConfigs.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/data/configs/ItemsConfigs.h"
#include "shared/data/configs/LocalizationConfigs.h"
#include "shared/data/configs/LootConfigs.h"
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/data/configs/QuestScriptsConfigs.h"
#include "shared/data/configs/SkillsConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/data/Items.h"
#include "Texts.h"

namespace ContentCheck {

using namespace Network::Shared::Configs;

namespace {

/// What a text field can refer to.
enum class Target {
  // Listed on purpose but not looked up, which differs from a field that FindTarget doesn't know.
  None,
  Asset,
  // Spawn points of UterusSpawnConfig; those of the hub are checked as Place, so a name from one
  // does not pass for the other.
  BossPlace,
  ChestType,
  // "Dungeon" or "Hub", the values that Playthrough keeps in Place.
  Context,
  Dungeon,
  Flag,
  Fraction,
  // Looked up by the id of a single hub interactable, while Thing is looked up by the type.
  HubThing,
  Item,
  LocalizedText,
  Marker,
  Mercenary,
  // The id of a record in AIConfig.
  Mind,
  // Narrower than Unit: only NPCs of the town and those that a quest script places in a dungeon.
  Npc,
  Objective,
  // A spawn point of the hub.
  Place,
  Quest,
  Rarity,
  Route,
  Skill,
  SkillCategory,
  SubType,
  Thing,
  Unit,
};

struct FieldTarget {
  std::string_view Field;  // "Field" in every record, or "Record.Field" in one
  Target Names;
};

/// Which fields refer to what. The more specific entry wins. Every id and type field must be listed, even one that only
/// names its own record.
constexpr FieldTarget Fields[] = {
    {"AIConfig", Target::Mind},
    {"MercenaryConfig.AIType", Target::Mind},
    {"SpawnDungeonNpcScriptConfig.AIType", Target::Mind},
    {"SpawnEnemiesScriptConfig.AIType", Target::Mind},
    {"BossAIType", Target::Mind},
    {"RouteId", Target::Route},
    {"DefaultHubMarker.Type", Target::Marker},

    {"UnitType", Target::Unit},
    {"UnitTypeId", Target::Unit},
    {"BossUnitType", Target::Unit},
    {"NpcUnitType", Target::Unit},
    {"PortalUnitId", Target::Unit},
    {"PortalUnit.UnitId", Target::Unit},
    {"EnemyType", Target::Unit},
    {"RespawnedAlliesTypes", Target::Unit},
    {"Fractions", Target::Fraction},

    {"UnitId", Target::Npc},
    {"NpcUnitId", Target::Npc},
    {"OwnerUnitId", Target::Npc},
    {"TeachersUnitsIds", Target::Npc},
    {"LeaderboardUnitId", Target::Npc},

    {"ItemType", Target::Item},
    {"ItemTypeId", Target::Item},
    {"AdditionalItemType", Target::Item},
    {"CurrencyItemType", Target::Item},
    {"DungeonPotionItemTypes", Target::Item},
    {"MercenarySummonCurrencyItemTypes", Target::Item},
    {"PointsItemType", Target::Item},
    {"PriceItem", Target::Item},
    {"PriceItemType", Target::Item},
    {"SinkSourceItemTypes", Target::Item},
    {"SoftItemType", Target::Item},
    {"StartItemsTypes", Target::Item},
    {"SummonCurrencyItemType", Target::Item},
    {"TownPortalItemType", Target::Item},
    {"SubType", Target::SubType},
    {"EquipmentSubType", Target::SubType},

    {"SkillId", Target::Skill},
    {"PreviousSkill", Target::Skill},
    {"MercenaryTypeId", Target::Mercenary},

    {"ChestType", Target::ChestType},
    {"RewardChestType", Target::ChestType},
    {"HubInteractableConfig.Type", Target::Thing},
    {"DropInteractablesScriptConfig.Type", Target::Thing},
    {"SpawnInteractablesScriptConfig.Type", Target::Thing},
    {"DeadMercenaryInteractableType", Target::Thing},
    {"TownPortalInteractableId", Target::Thing},
    {"NextDungeonEntranceInteractableId", Target::Thing},
    {"DailyQuestInteractableId", Target::HubThing},
    {"PortalInteractableId", Target::HubThing},
    {"SacrificeStoneInteractableId", Target::HubThing},

    {"SpawnPointId", Target::Place},
    {"DefaultSpawnPoint", Target::Place},
    {"TownPortalHubSpawnPointId", Target::Place},
    {"EntranceHubSpawnPointId", Target::Place},
    {"PlayerSpawnPoint", Target::BossPlace},
    {"SpawnPoint", Target::BossPlace},
    {"ChestSpawnPoint", Target::BossPlace},
    {"PortalsSpawnPoint", Target::BossPlace},
    {"ExitSpawnPoint", Target::BossPlace},
    {"TutorialDungeons", Target::Dungeon},
    {"LastDungeonId", Target::Dungeon},
    {"DungeonGenerationConfig.Id", Target::Dungeon},
    {"QuestId", Target::Quest},
    {"ObjectiveId", Target::Objective},

    // The names of the records themselves, and what other rules check.
    {"Id", Target::None},
    {"AIType", Target::None},
    {"FractionId", Target::None},
    {"HeroId", Target::None},
    {"InteractableConfig.Type", Target::None},
    {"MinimapMarkerData.Type", Target::None},
    {"ConditionType", Target::None},
    {"ControllerId", Target::None},
    {"ElementalBuffType", Target::None},
    {"ObjectiveType", Target::None},

    {"PlayerConfig.AutoGatherLocalizationKey", Target::None},  // a literal text
    {"SkillConfig.Description", Target::LocalizedText},
    {"SkillConfig.Name", Target::LocalizedText},
    {"AdjectivesLocalizationKeys", Target::LocalizedText},
    {"NounsLocalizationKeys", Target::LocalizedText},
    {"CategoryLocalizations", Target::LocalizedText},

    {"Model", Target::Asset},
    {"Icon", Target::Asset},
    {"AttackSound.Path", Target::Asset},
    {"OwnerEffect", Target::Asset},
    {"TargetEffect", Target::Asset},
    {"BlockerEffect", Target::Asset},
};

/// A parameter of a quest event, and what its value refers to.
struct Parameter {
  // Both must match, since the same parameter name can occur with several events.
  std::string_view ObjectiveType, Name;
  Target Names;
};
// A condition whose pair of event and parameter is missing here is reported, so a new parameter
// that quests may test needs an entry.
constexpr Parameter Parameters[] = {
    {"KillEnemies", "EnemyUnitType", Target::Unit},
    {"KillEnemies", "SkillCategory", Target::SkillCategory},
    {"KillEnemies", "SkillType", Target::Skill},
    {"KillEnemies", "WeaponSubType", Target::SubType},
    {"SummonMercenary", "Rarity", Target::Rarity},
    {"UpgradeMercenary", "Rarity", Target::Rarity},
    {"Interact", "InteractableType", Target::Thing},
    {"CompleteDungeon", "AnyPotionUsed", Target::Flag},
    {"Talk", "UnitId", Target::Npc},
    {"ItemTypeReceived", "Context", Target::Context},
    {"ItemTypeReceived", "ItemType", Target::Item},
};

/// What a field refers to, or nothing when it is not listed.
std::optional<Target> FindTarget(const FoundText& text) {
  // Tries the record's own entry before the general one: "HubInteractableConfig.Type" is a Thing,
  // while "InteractableConfig.Type" only names its record.
  std::string full = fmt::format("{}.{}", text.Record, text.Field);
  for (std::string_view name : {std::string_view(full), text.Field})
    if (auto found = std::ranges::find(Fields, name, &FieldTarget::Field); found != std::end(Fields))
      return found->Names;
  // The endings come after the table, so that an exception such as
  // PlayerConfig.AutoGatherLocalizationKey is honoured.
  if (text.Field.ends_with("LocalizationKey")) return Target::LocalizedText;
  if (text.Field.ends_with("Path")) return Target::Asset;
  // These endings suggest a reference, so the result is empty and the caller asks for an entry.
  // Other unlisted fields, such as a plain number of words, count as None.
  for (std::string_view end : {"Id", "Ids", "Type", "Types"})
    if (text.Field.ends_with(end)) return {};
  return Target::None;
}

using Names = std::set<std::string, std::less<>>;

/// Collects one field of every record in a list.
template <class TList, class TField>
Names Collect(const TList& list, TField field) {
  Names names;
  // The field is a pointer to a member, which std::invoke applies to the record. Duplicates
  // collapse in the set; CheckReferences finds them by their place instead.
  for (const auto& record : list) names.insert(std::invoke(field, record).Value());
  return names;
}

using AllNames = std::map<Target, Names>;

/// The units that can have dialogs: the town's NPCs, and those that quests spawn in dungeons.
Names CollectPeople(const Content& content) {
  using namespace Generation::Hub::Spawn::NPCs;
  // Talk conditions and dialog fields may name either group, so both go into one set.
  Names people = Collect(content.Get<NPCsConfig>().Data, &NPCData::Id);
  for (const Quests::Quest& quest : content.Get<Quests::QuestsConfig>().Quests)
    for (const auto& script : quest.Scripts)
      if (auto* sent = dynamic_cast<const Quests::SpawnDungeonNpcScriptConfig*>(script.get()))
        people.insert(sent->NpcUnitId.Value());
  return people;
}

// The ids of all quests share one set: an ObjectiveId is checked for existence, not for belonging
// to a particular quest.
Names CollectObjectives(const Content& content) {
  Names objectives;
  for (const Quests::Quest& quest : content.Get<Quests::QuestsConfig>().Quests)
    objectives.merge(Collect(quest.Objectives, &Quests::QuestObjective::Id));
  return objectives;
}

/// Every file of the content, by its path without the extension, as the game asks for it.
Names ListAssets() {
  Names paths;
  for (const auto& folder : AssetFolders) {
    // The iterator would throw on a folder that doesn't exist.
    if (!std::filesystem::exists(folder)) continue;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
      // The generic form has forward slashes on all platforms, like the paths it is compared with.
      std::string path = std::filesystem::relative(entry.path(), folder).generic_string();
      // Cuts at the first dot of the file name, not of the folders: "a.b/sword.x.png" becomes
      // "a.b/sword". Without a slash, rfind gives npos, which plus 1 wraps to 0, so the search
      // starts at the beginning; without a dot the whole path stays.
      paths.insert(path.substr(0, path.find('.', path.rfind('/') + 1)));
    }
  }
  return paths;
}

// Each target except None needs an entry. Without one, CheckReferences would look in an empty set
// and report each value, and CheckCondition would throw at names.at.
AllNames CollectNames(const Content& content) {
  Names minds;
  // These records are held by pointer, so Collect with a member pointer is not used for them.
  for (const auto& mind : content.Get<AI::AIConfig>().Data) minds.insert(mind->Id.Value());
  auto rarities = EnumNames<Rarity::Rarity>();
  return {
      {Target::Asset, ListAssets()},
      {Target::Context, {"Dungeon", "Hub"}},
      {Target::Flag, {"False", "True"}},
      {Target::Rarity, Names(rarities.begin(), rarities.end())},
      {Target::SkillCategory, Collect(content.Get<Skills::SkillsConfig>().Data, &Skills::SkillConfig::Category)},
      {Target::BossPlace, Collect(content.Get<Uterus::UterusSpawnConfig>().SpawnPoints, &Spawn::SpawnPoint::Id)},
      {Target::ChestType, Collect(content.Get<Generation::Dungeon::Chests::ChestsConfig>().Data,
                                  &Generation::Dungeon::Chests::ChestConfig::ChestType)},
      {Target::Dungeon, Collect(content.Get<Dungeons::DungeonsConfig>().Configs, &Dungeons::DungeonConfig::Id)},
      {Target::Fraction,
       Collect(content.Get<Fractions::FractionsConfig>().Data, &Fractions::FractionConfig::FractionId)},
      {Target::HubThing,
       Collect(content.Get<Interactions::HubInteractablesConfig>().Data, &Interactions::HubInteractableConfig::Id)},
      {Target::Item, Collect(content.Get<Items::ItemsConfig>().Data, &Items::ItemData::ItemTypeId)},
      {Target::LocalizedText,
       Collect(content.Get<Localization::LocalizationConfig>().Data, &Localization::LocalizationData::Key)},
      {Target::Marker, Collect(content.Get<Markers::MinimapMarkersConfig>().Data, &Markers::MinimapMarkerData::Type)},
      {Target::Mercenary,
       Collect(content.Get<Mercenaries::MercenariesConfig>().Data, &Mercenaries::MercenaryConfig::Id)},
      {Target::Mind, std::move(minds)},
      {Target::Npc, CollectPeople(content)},
      {Target::Objective, CollectObjectives(content)},
      {Target::Place, Collect(content.Get<Hub::HubSpawnConfig>().SpawnPoints, &Spawn::SpawnPoint::Id)},
      {Target::Quest, Collect(content.Get<Quests::QuestsConfig>().Quests, &Quests::Quest::Id)},
      {Target::Route, Collect(content.Get<Routes::RoutesConfig>().Routes, &Routes::RouteConfig::Id)},
      {Target::Skill, Collect(content.Get<Skills::SkillsConfig>().Data, &Skills::SkillConfig::SkillId)},
      {Target::SubType, Collect(content.Get<Items::ItemSubTypesConfig>().SubTypes, &Items::ItemSubTypeConfig::Id)},
      {Target::Thing,
       Collect(content.Get<Interactions::InteractablesConfig>().Data, &Interactions::InteractableConfig::Type)},
      {Target::Unit, Collect(content.Get<Units::UnitsConfig>().Data, &Units::UnitData::UnitType)},
  };
}

// Walks nested groups down to the single values and passes the objective type along, since members
// don't carry it. A missing condition or one of another kind gives null casts and is passed over.
void CheckCondition(const Quests::QuestCondition* condition, const Text& objectiveType, const std::string& place,
                    const AllNames& names, Problems& problems) {
  if (auto* group = dynamic_cast<const Quests::QuestConditionGroup*>(condition))
    for (const auto& member : group->Conditions) CheckCondition(member.get(), objectiveType, place, names, problems);
  auto* value = dynamic_cast<const Quests::QuestValueCondition*>(condition);
  if (!value) return;
  // The objective type says which event is counted, the condition type which of its parameters is
  // compared; together they tell what the value must name.
  auto parameter = std::ranges::find_if(Parameters, [&](const Parameter& one) {
    return one.ObjectiveType == objectiveType.View() && one.Name == value->ConditionType.View();
  });
  if (parameter == std::end(Parameters))
    problems.push_back(fmt::format("{}: no {} tells its {}", place, objectiveType, value->ConditionType));
  else if (!names.at(parameter->Names).contains(value->ConditionValue.View()))
    problems.push_back(fmt::format("{}: there is no {} \"{}\"", place, value->ConditionType, value->ConditionValue));
}

}  // namespace

void CheckReferences(const Content& content, Problems& problems) {
  AllNames names = CollectNames(content);
  // Both sets outlive the walk over the documents: `unknown` makes a field appear once however
  // many records use it, and `named` remembers the places seen so far.
  std::set<std::string> unknown, named;
  for (const Configuration& document : content.Documents())
    VisitTexts(document, [&](const FoundText& text) {
      // A record's own name is recognised by its place: the value "sword" in ItemTypeId has a
      // place ending in "[sword].ItemTypeId". If the same place turns up again, two records share
      // the name.
      std::optional<Target> target = FindTarget(text);
      if (!target)
        unknown.insert(fmt::format("{}.{}", text.Record, text.Field));
      else if (target != Target::None && !names[*target].contains(text.Value))
        problems.push_back(fmt::format("{}: there is no {} \"{}\"", text.Place, EnumName(*target), text.Value));
      // Prices and loot may hold the same thing twice.
      if (target != Target::Item && text.Place.ends_with(fmt::format("[{}].{}", text.Value, text.Field)) &&
          !named.insert(text.Place).second)
        problems.push_back(fmt::format("{}: two have this name", text.Place));
    });
  // Reported after the walk, in the sorted order of the set.
  for (const std::string& field : unknown)
    problems.push_back(fmt::format("the check doesn't know what {} names: add it to its table", field));
  // The table of fields can't cover ConditionValue, because what it names differs from one
  // objective to the next; FindTarget gives None for it, and it is checked here.
  for (const Quests::Quest& quest : content.Get<Quests::QuestsConfig>().Quests)
    for (const Quests::QuestObjective& objective : quest.Objectives)
      CheckCondition(objective.Condition.get(), objective.ObjectiveType, "QuestsConfig." + objective.Id.Value(), names,
                     problems);
}

}  // namespace ContentCheck
