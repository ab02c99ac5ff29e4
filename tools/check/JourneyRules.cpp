/*
 * Checks what a player meets on the way through the game: dungeons and their loot, the arena and
 * the boss, the town, quests and texts. The Check functions don't depend on each other's results
 * and can run in any order; each reads its documents from Content and adds what it finds to the
 * problems. Dungeons and arenas share ExpectDrawable for their enemies, and the loot of units and
 * chests shares ExpectLoot. Many of the rules join two documents by an id, such as an enemy's type
 * with its unit and its experience.
 */
#include "engine/base/EnumNames.h"
#include "Rules.h"
#include "shared/data/configs/AIConfigs.h"
#include "shared/data/configs/ArenaConfigs.h"
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/configs/EquipmentGenerationConfigs.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/data/configs/LocalizationConfigs.h"
#include "shared/data/configs/LootConfigs.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/data/configs/QuestScriptsConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Vocabulary.h"

namespace ContentCheck {

using namespace Backend::Shared::Services;
using namespace Network::Shared::Configs;

namespace {

/// Enemies are picked by weight until their power fills the budget, so each needs a positive weight and power.
template <class TList>
void ExpectDrawable(const Content& content, const TList& enemies, const std::string& place, Problems& problems) {
  // An empty list is reported here, as the loop below would pass it without a word.
  Expect(problems, !enemies.empty(), "{}: there is nobody", place);
  for (const auto& enemy : enemies) {
    auto* unit = Find(content.Get<UnitsConfig>().Data, &UnitData::UnitType, enemy.UnitType);
    // A type that UnitsConfig doesn't know gets the same message as one without power. The test of
    // the pointer must stay before the read of Power.
    Expect(problems, enemy.Weight > 0 && unit && unit->Power > 0, "{}: {} needs a weight and a power", place,
           enemy.UnitType);
    Expect(problems,
           Find(content.Get<Leveling::LevelConfig>().UnitsExperienceRewards,
                &Leveling::UnitExperienceRewardConfig::UnitTypeId, enemy.UnitType),
           "{}: LevelConfig gives no experience for {}", place, enemy.UnitType);
  }
}

void ExpectLoot(const List<Generation::Dungeon::Loot::LootGenerationUnitAdditionalDropConfig>& drops,
                const std::string& place, Problems& problems) {
  for (const auto& drop : drops) {
    // The count is drawn from MinCount up to but not including MaxCount. From 1 to 2 gives 1,
    // while from 1 to 1 leaves no count at all.
    Expect(problems, drop.MaxCount > drop.MinCount, "{}: {} never drops, since counts stay below MaxCount", place,
           drop.ItemType);
    // Equal levels are fine and mean a drop at that one level. The chance is a fraction, so 1 is
    // certain and 50 is a mistake for 0.5.
    Expect(problems, drop.MinLevel <= drop.MaxLevel && drop.DropChance <= 1,
           "{}: {} needs levels from the least to the greatest and a chance up to 1", place, drop.ItemType);
  }
}

/// Only the player closes the boss's portals. If he ignores them, a device must cope with all that they spawn.
void CheckPortals(const AI::UterusPortalsConfig& portals, const List<Uterus::UterusBossStage>& stages,
                  Problems& problems) {
  // The estimate covers this many seconds of a fight in which no portal is ever closed, and
  // MostEnemies is the limit for the sum.
  constexpr float Seconds = 180;
  constexpr int MostEnemies = 60;
  float enemies = 0;
  // Adds what a number of portals bring when they stay open for the given seconds. Each counts
  // one, its enemies after opening, and a group for every full SpawnRate. Two portals with 1 enemy
  // after opening and groups of 3 every 20 seconds make 2 * (1 + 1 + 3 * 9) = 58 in 180 seconds. A
  // level that isn't configured adds nothing.
  auto open = [&](int32_t count, int32_t number, float seconds) {
    if (auto* level = Find(portals.Levels, &AI::PortalLevel::Level, number))
      enemies += float(count) * (1 + float(level->EnemiesSpawnedAfterOpen) +
                                 float(level->EnemiesSpawned) * std::floor(seconds / level->SpawnRate));
  };
  const Uterus::UterusBossStage* last = nullptr;
  // The portals that stages open at once are counted as if all of them opened at the start, which
  // gives the highest sum. The argument also stores the stage, so afterwards last is the final
  // stage in the list that has portals, or null.
  for (const auto& stage : stages)
    if (stage.PortalsEnabled) open(stage.ImmediatelySpawnedPortals, (last = &stage)->PortalsLevel, Seconds);
  // Later waves use the level of that last stage and count only the time that remains. A cooldown
  // of 60 opens waves at 60 and 120, which stay for 120 and 60 seconds; 180 is no longer below the
  // limit. The test for a positive cooldown prevents a loop whose time never advances.
  for (float time = portals.Cooldown; last && portals.Cooldown > 0 && time < Seconds; time += portals.Cooldown)
    open(portals.PortalsCount, last->PortalsLevel, Seconds - time);
  Expect(problems, enemies <= MostEnemies, "AIConfig: {} enemies come out of the boss's portals in three minutes",
         enemies);
}

/// The placeholder indices in a text such as "{0} of {1}".
std::multiset<char> NumbersOfValues(std::string_view text) {
  // A multiset keeps repeated values but forgets their order: "{1} of {0}" equals "{0} of {1}",
  // while "{0} {0}" differs from "{0}". Only the first character after a brace is taken.
  std::multiset<char> numbers;
  for (size_t i = 1; i < text.size(); i++)
    if (text[i - 1] == '{') numbers.insert(text[i]);
  return numbers;
}

// CheckQuests compares an objective's type with these names exactly, including upper and lower
// case.
constexpr std::string_view ObjectiveTypes[] = {
    "KillEnemies",     "OpenChest", "SummonMercenary", "UpgradeMercenary", "Interact",
    "CompleteDungeon", "Talk",      "ItemTypeReceived"};

/// Where all but one enemy drop items for quests, that one was forgotten, and its kills slow the story down.
void ExpectQuestItems(const Content& content, const List<Generation::Dungeon::Enemies::DungeonEnemyTypeData>& enemies,
                      const std::string& place, Problems& problems) {
  // Units that drop something for any quest, gathered over all quests and not only those that lead
  // into this dungeon.
  std::set<Text> droppers;
  for (const Quest& quest : content.Get<QuestsConfig>().Quests)
    for (const auto& script : quest.Scripts)
      if (auto* loot = dynamic_cast<const AddUnitLootScriptConfig*>(script.get())) droppers.insert(loot->UnitType);
  std::vector<Text> others;
  for (const auto& enemy : enemies)
    if (!droppers.contains(enemy.UnitType)) others.push_back(enemy.UnitType);
  // With five enemies, four droppers leave one other and make a problem; three droppers leave two
  // and pass. A dungeon with a single enemy is exempt. The arguments of the message are evaluated
  // even when the rule holds, hence the guard before others[0].
  Expect(problems, others.size() != 1 || enemies.size() == 1, "{}: {} alone drops no item for a quest", place,
         others.empty() ? Text() : others[0]);
}

}  // namespace

void CheckDungeons(const Content& content, Problems& problems) {
  using namespace Generation::Dungeon;
  // A copy, because the content is constant and the rules below need the dungeons sorted by
  // number.
  List<DungeonConfig> dungeons = content.Get<DungeonsConfig>().Configs;
  std::ranges::sort(dungeons, {}, &DungeonConfig::Number);
  auto& generation = content.Get<DungeonGenerationConfigs>().Data;
  for (int number = 1; const DungeonConfig& dungeon : dungeons) {
    // Must be computed before the next check, which raises the number. The numbers 1, 2, 4 make
    // three dungeons, and the third is reported since 4 is not 3.
    bool last = number == int(dungeons.size());
    std::string place = fmt::format("DungeonsConfig.Configs[{}]", dungeon.Id);
    Expect(problems, dungeon.Number == number++, "{}: its number leaves a gap", place);
    // The comparison works both ways: a boss before the end is as wrong as an end without a boss.
    Expect(problems, (dungeon.Context == Context::ContextType::Uterus) == last, "{}: the boss waits at the end", place);
    // The rules below concern generated dungeons, and the last place belongs to the boss.
    if (last) continue;
    auto* generated = Find(generation, &DungeonGenerationConfig::Id, dungeon.Id);
    Expect(problems, generated, "{}: nothing says how it is built", place);
    if (!generated) continue;
    ExpectDrawable(content, generated->UnitTypes, place, problems);
    ExpectQuestItems(content, generated->UnitTypes, place, problems);
    Expect(problems, generated->ResultPower > 0, "{}: nobody fits into a ResultPower of 0", place);
    Expect(problems, generated->MinBranchCount <= generated->MaxBranchCount,
           "{}: its side ways are fewer at most than at least", place);
    // The two ends need different cells along x, so a width of 2 and a height of 1 is the smallest
    // size that passes.
    Expect(problems, generated->DungeonSize.x > 1 && generated->DungeonSize.y > 0, "{}: it has no room for two ends",
           place);
  }
  // None is as wrong as two.
  Expect(problems, std::ranges::count(generation, true, &DungeonGenerationConfig::Default) == 1,
         "DungeonGenerationConfigs: one must be the default");
}

void CheckLoot(const Content& content, Problems& problems) {
  using namespace Generation::Dungeon;
  for (const auto& table : content.Get<LootGenerationUnitsConfig>().DropChances)
    ExpectLoot(table.AdditionalItemsDrop, "LootGenerationUnitsConfig." + table.UnitType.Value(), problems);
  auto& chests = content.Get<ChestsConfig>().Data;
  for (const ChestConfig& chest : chests)
    ExpectLoot(chest.AdditionalItemsDrop, "ChestsConfig." + chest.ChestType.Value(), problems);
  Expect(problems, Find(chests, &ChestConfig::ChestType, "TestChest"), "ChestsConfig: rooms hold chests of TestChest");

  namespace Equipment = Generation::Equipment;
  const auto& names = content.Get<Equipment::EquipmentNamesConfig>().RaritiesNames;
  const auto& generation = content.Get<Equipment::EquipmentGenerationConfig>();
  // Every subtype is paired with every rarity, so 10 subtypes and 4 rarities need 40 entries. An
  // entry counts only if it has at least one adjective and one noun; one with an empty list is
  // reported like a missing one.
  for (const auto& type : generation.EquipmentSpecials)
    for (const auto& common : generation.RaritiesCommon)
      Expect(problems,
             std::ranges::any_of(names,
                                 [&](const Equipment::RarityNames& entry) {
                                   return entry.Rarity == common.Rarity &&
                                          entry.EquipmentSubType == type.EquipmentSubType &&
                                          !entry.AdjectivesLocalizationKeys.empty() &&
                                          !entry.NounsLocalizationKeys.empty();
                                 }),
             "EquipmentNamesConfig: {} has no names as {}", type.EquipmentSubType, EnumName(common.Rarity));
}

void CheckArena(const Content& content, Problems& problems) {
  auto& arenas = content.Get<Generation::Arena::ArenaGenerationConfigs>().Configs;
  Expect(problems, Find(arenas, &Generation::Arena::ArenaGenerationConfig::Number, 1),
         "ArenaGenerationConfigs: there is no first arena");
  for (const auto& arena : arenas)
    for (const auto& set : arena.EnemiesSets)
      ExpectDrawable(content, set.Enemies, fmt::format("ArenaGenerationConfigs {}", arena.Number), problems);

  auto& boss = content.Get<Uterus::UterusBossConfig>();
  // Looks for the lowest HealthFraction, in whatever order the stages are listed. Fractions of
  // 0.7, 0.3 and 0 pass, while 0.7 and 0.3 alone leave the last part of her health without a
  // stage. The test for stages comes first because min of an empty range is undefined.
  Expect(problems,
         !boss.Stages.empty() &&
             std::ranges::min(boss.Stages, {}, &Uterus::UterusBossStage::HealthFraction).HealthFraction <= 0,
         "UterusBossConfig: no stage lasts until the end");
  // The AI list holds different kinds of configuration, and the cast picks the boss's. Each one
  // found is tried against the same stages.
  for (const auto& mind : content.Get<AI::AIConfig>().Data)
    if (auto* arts = dynamic_cast<const AI::UterusAIConfig*>(mind.get()))
      CheckPortals(arts->Portals, boss.Stages, problems);
}

void CheckTown(const Content& content, Problems& problems) {
  auto& places = content.Get<Hub::HubSpawnConfig>().SpawnPoints;
  // These ids must exist as spawn points in the town, in exactly this spelling.
  for (const char* id : {"Default", "Dungeon", "Arena"})
    Expect(problems, Find(places, &Spawn::SpawnPoint::Id, id), "HubSpawnConfig: the hero may arrive at {}", id);
  auto& things = content.Get<Interactions::InteractablesConfig>().Data;
  for (const char* type : {"Chest", "TownPortal", "RedPortal"})
    Expect(problems, Find(things, &Interactions::InteractableConfig::Type, type), "InteractablesConfig: needs {}",
           type);
  // A marker of the town refers to its icon by type, so each type used here needs an entry in
  // MinimapMarkersConfig.
  for (const auto& marker : content.Get<Markers::DefaultHubMarkersConfig>().Data)
    Expect(problems,
           Find(content.Get<Markers::MinimapMarkersConfig>().Data, &Markers::MinimapMarkerData::Type, marker.Type),
           "MinimapMarkersConfig: {} has no icon", marker.Type);
}

void CheckQuests(const Content& content, Problems& problems) {
  auto& quests = content.Get<QuestsConfig>().Quests;
  for (const Quest& quest : quests) {
    std::string place = fmt::format("QuestsConfig.Quests[{}]", quest.Id);
    Expect(problems, !quest.Objectives.empty(), "{}: asks for nothing", place);
    // An objective needs both a known type and a count above 0, and the message is the same for
    // either.
    for (const QuestObjective& objective : quest.Objectives)
      Expect(problems, std::ranges::count(ObjectiveTypes, objective.ObjectiveType.View()) && objective.Count > 0,
             "{}: nothing can fulfil {}", place, objective.Id);
  }

  auto& story = content.Get<StoryQuestsConfig>().Quests;
  Expect(problems, !story.empty(), "StoryQuestsConfig: there is no story");
  // A step whose quest isn't found is passed over, since there is no quest to judge.
  for (const StoryQuest& step : story)
    if (auto* quest = Find(quests, &Quest::Id, step.QuestId))
      Expect(problems, quest->AutoClaimReward, "QuestsConfig.Quests[{}]: no button claims the reward of a story quest",
             quest->Id);

  // Daily quests follow the opposite rule to the story: the player claims the reward himself. A
  // quest in both lists would therefore break one of the two rules, whichever way AutoClaimReward
  // is set.
  auto& daily = content.Get<DailyQuestsConfig>();
  for (const QuestPoolItem& item : daily.QuestsPool)
    if (auto* quest = Find(quests, &Quest::Id, item.QuestId))
      Expect(problems, !quest->AutoClaimReward && !quest->Rewards.empty(),
             "QuestsConfig.Quests[{}]: a daily quest has a reward to claim", quest->Id);
  // The pool must suffice at each level by itself. The set counts a quest once even if several
  // entries offer it: with A for levels 1 to 30, A again for 20 to 60 and B for all, level 25 has
  // two quests, too few for a QuestsCount of 3.
  for (int32_t level = 1; level <= 60; level++) {
    std::set<std::string> offered;
    for (const QuestPoolItem& item : daily.QuestsPool)
      if (item.MinLevel <= level && level <= item.MaxLevel) offered.insert(item.QuestId.Value());
    Expect(problems, int32_t(offered.size()) >= daily.QuestsCount, "DailyQuestsConfig: too few quests for level {}",
           level);
  }
}

void CheckTexts(const Content& content, Problems& problems) {
  auto& texts = content.Get<Localization::LocalizationConfig>().Data;
  for (const auto& text : texts) {
    Expect(problems, !text.en.IsNoneOrEmpty() && !text.ru.IsNoneOrEmpty(),
           "LocalizationConfig.Data[{}]: lacks a language", text.Key);
    // Order may differ between the languages, as grammar often demands, but each value must appear
    // equally often in both.
    Expect(problems, NumbersOfValues(text.en.View()) == NumbersOfValues(text.ru.View()),
           "LocalizationConfig.Data[{}]: its languages show different values", text.Key);
  }
}

}  // namespace ContentCheck
