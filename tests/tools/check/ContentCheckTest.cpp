/*
 * Runs the content check on the game's own configurations, where it must find nothing, and on
 * copies spoiled on purpose, where it must name the fault. Between these, simulated players go
 * through the story and the tests put limits on what they meet. The spoiled copies are made by
 * replacing text in the real documents, so a change to a document can also require a change to the
 * table of faults. The problems are gathered in a list and compared as one joined text.
 */
#include <gtest/gtest.h>

#include "Check.h"
#include "Player.h"
#include "Rules.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "TemporaryFolder.h"
#include "wiring/OpenedContent.h"

namespace ContentCheck {
namespace {

// Relative, so the tests must be run from the folder that contains assets.
const std::filesystem::path Configs = "assets/Configs";

// No problems give an empty string, so a comparison with "" shows the whole list when it fails.
std::string Join(const Problems& problems) { return fmt::format("{}", fmt::join(problems, "\n")); }

TEST(ContentCheck, TheGameIsSound) { EXPECT_EQ(Join(CheckAll(Configs)), ""); }

TEST(ContentCheck, BeginnersPlayTheStoryToItsEnd) {
  Problems problems;
  // Reading the configurations writes to the same list as the players do, so the comparison at the
  // end of the test covers both.
  Content content(Configs, problems);
  // Players who buy a quest's item at once, look for it first, or buy it only when it can't be found any more.
  for (int32_t patience : {0, 2, 13})
    for (uint32_t seed = 1; seed <= 20; seed++) {
      // A new player for each of the 3 * 20 = 60 games. The seeds are fixed, so a failure can be
      // repeated with the numbers in its message.
      Player player(content, problems, {.Seed = seed, .Patience = patience});
      EXPECT_TRUE(player.OpenStoryQuest() == content.Get<StoryQuestsConfig>().Quests.front().QuestId);
      // withSteps counts over the whole game, while without counts only the dungeons in a row and
      // starts again at zero.
      size_t withSteps = 0, without = 0;  // dungeons
      for (const Visit& visit : player.PlayThrough()) {
        // Adds the dungeon, the seed and the patience to the message of any expectation that fails
        // in this round.
        SCOPED_TRACE(fmt::format("{}, seed {}, patience {}", visit.Dungeon, seed, patience));
        EXPECT_LT(visit.WorstFight, 0.8);
        EXPECT_LT(visit.Potions, 10);
        EXPECT_GT(player.Level(), visit.Level);
        if (visit.Dungeon == "mine_4") {
          EXPECT_EQ(visit.Places, 4);
        }
        // Players with no patience buy the item at once, so the limits below, which are about
        // finding things in the dungeons, apply only to the others.
        if (patience == 0) continue;
        if (visit.Dungeon == "crypt_4") {
          EXPECT_EQ(visit.Places, 3);
        }
        // Visits with steps, none, none, steps give 0, 1, 2, 0 and pass. A third visit without
        // steps in a row gives 3 and fails.
        without = visit.Steps.empty() ? without + 1 : 0;
        withSteps += !visit.Steps.empty();
        EXPECT_LE(without, 2u) << "nothing happens for too long";
      }
      if (patience > 0) {
        EXPECT_GE(withSteps, 9u) << seed;
      }
      // No open story quest is left, so the player has come to the story's end and did not get
      // stuck on the way.
      EXPECT_TRUE(player.OpenStoryQuest().IsNone()) << seed;
    }
  EXPECT_EQ(Join(problems), "");
}

// Each row replaces one piece of text in one document and names a message that must follow. The
// message may concern another document: when UnitsConfig renames Imp, the complaint comes from
// DungeonGenerationConfigs, where cellar_1 still asks for it. Some rows spoil the JSON itself: one
// puts a member in twice, another takes away the opening brace.
TEST(ContentCheck, TellsWhatIsWrongAndWhere) {
  struct {
    // The file's name without ".json".
    const char* Document;
    // Must stand in the document exactly so, spaces included. Only its first occurrence is
    // replaced, so a row about a later entry needs a longer or rarer text.
    const char* Old;
    const char* New;
    // A part of the expected message. It is searched for in the joined list, so further problems
    // caused by the same change do no harm.
    const char* Problem;
  } faults[] = {
      {"UnitsConfig", "\"UnitType\": \"Imp\"", "\"UnitType\": \"Imps\"",
       "DungeonGenerationConfigs.Data[cellar_1].UnitTypes[Imp].UnitType: there is no Unit \"Imp\""},
      {"DungeonGenerationConfigs", "\"MinBranchCount\": 0", "\"MinBranchCount\": 5", "its side ways are fewer at most"},
      {"PlayerConfig", "InteractionRange", "InteractonRange", "PlayerConfig.InteractonRange: there is no such member"},
      {"HUDConfig", "hud.level", "hud.lvl", "HUDConfig.LevelLocalizationKey: there is no LocalizedText \"hud.lvl\""},
      {"HUDConfig", "{", "{\"LevelLocalizationKey\": \"hud.level\",",
       "HUDConfig.LevelLocalizationKey: stands there twice"},
      {"QuestsConfig", "\"ObjectiveType\": \"Talk\"", "\"ObjectiveType\": \"OpenChest\"",
       "QuestsConfig.welcome.talk: no OpenChest tells its UnitId"},
      {"LocalizationConfig", "{0}", "{9}", "its languages show different values"},
      {"AIConfig", "\"AIType\": \"DemonWolf\"", "\"AIType\": \"Demon\"", "the check knows no behaviour Demon"},
      {"ItemsConfig", "Icons/Items/Coin", "Icons/Items/Cion", "there is no Asset \"Textures/Icons/Items/Cion"},
      {"HubSpawnConfig", "\"Id\": \"Arena\"", "\"Id\": \"Dungeon\"", "SpawnPoints[Dungeon].Id: two have this name"},
      {"QuestsConfig", "\"Count\": 5,", "\"Count\": 5000,",
       "QuestsConfig.Quests[noise_below]: the game is over before it can be done"},
      {"QuestsConfig", "\"ObjectiveType\": \"SummonMercenary\"", "\"ObjectiveType\": \"OpenChest\"",
       "QuestsConfig.Quests[good_company]: good_company.summon can't be reached after the last dungeon"},
      {"ShopsConfig", "\"ItemType\": \"imp_horn\"", "\"ItemType\": \"flour\"", "noise_below.kill can't be reached"},
      {"QuestsConfig", "\"UnitId\": \"teacher\"", "\"UnitId\": \"baker\"", "first_lesson.talk can't be reached"},
      {"QuestsConfig", "\"ConditionValue\": \"elder\"", "\"ConditionValue\": \"elf\"", "there is no UnitId \"elf\""},
      {"AIConfig", "\"AIType\": \"DemonWolf\"", "\"AIType\": \"Guard\"",
       "AIConfig.Data[DemonWolf]: is of a kind that Guard does not read"},
      {"AIConfig", "warlock_frost", "GhostWalk", "AIConfig.Data[Warlock]: never casts GhostWalk"},
      {"AIConfig", "\"Id\": \"Ranged\"", "\"Id\": \"Melee\"", "AIConfig: two are called Melee"},
      {"AIConfig", "\"RouteId\": \"guard_1\"", "\"RouteId\": \"\"", "AIConfig.Data[Guard1]: has no round to walk"},
      {"AIConfig", "\"PortalsCount\": 1", "\"PortalsCount\": 2", "enemies come out of the boss's portals"},
      {"UterusSpawnConfig", "\"z\": 14}", "\"z\": 8}", "UterusSpawnConfig: there is room behind the boss"},
      {"UterusSpawnConfig", "{\"x\": 10,", "{\"x\": 4.5,", "whoever fights the boss stands in the way out"},
      {"UterusBossConfig", "\"PortalsSpawnRadius\": 7", "\"PortalsSpawnRadius\": 20",
       "around Portals there is no ground for portals"},
      {"UnitsConfig", "\"MaxAngle\": 140", "\"MaxAngle\": 90",
       "the boss doesn't strike everybody who stands beside it"},
      {"CameraConfig", "{", "", "CameraConfig: "},
      {"UnitsConfig", "\"attack2\"", "\"atack2\"", "UnitsConfig.Data[Hero]: Animators/Hero does not know \"atack2\""},
      {"UnitsConfig", "\"attack2\"", "\"hit\"", "Animators/Hero has a blow Hit without AttackHitEvent"},
      {"UnitsConfig", "[\"Death\"", "[\"Dead\"", "UnitsConfig.Data[Hero]: Animators/Hero has no Dead"},
      {"UnitsConfig", "Prefabs/Armor/Tunic", "Prefabs/Items/Sword", "the template of Sword has no "},
      {"ItemsConfig", "{\"x\": 1, \"y\": 3}", "{\"x\": 1, \"y\": 2}",
       "Icons/Items/Sword has not the shape of 1 by 2 cells"},
      {"UnitsConfig", "\"Height\": 1.83", "\"Height\": 2.6", "UnitsConfig.Data[Brute]: is 2.6 m high, but drawn 1.8"},
      {"QuestsConfig", "\"UnitType\": \"Wraith\"", "\"UnitType\": \"Skeleton\"",
       "DungeonsConfig.Configs[crypt_2]: Wraith alone drops no item for a quest"},
      {"EquipmentNamesConfig", "\"EquipmentSubType\": \"hammer\"", "\"EquipmentSubType\": \"sword\"",
       "EquipmentNamesConfig: hammer has no names as Common"},
      {"PlayerInventoryConfig", "\"x\": 10", "\"x\": 11",
       "PlayerInventoryConfig.GridSize: the inventory window has no room for 11 by 6 cells"},
      {"PlayerInventoryConfig", "\"BeltSize\": 4", "\"BeltSize\": 5", "the belt has no room for 5 slots"},
      {"UnitsConfig", "Prefabs/Units/Footman", "Prefabs/Units/MawPortal", "Prefabs/Units/MawPortal has no bone "},
  };
  for (const auto& fault : faults) {
    // A new folder in each round, so the faults don't add up and each is tested alone.
    TemporaryFolder folder;
    // Copies the whole contents, because the check reads the documents together and compares them
    // with each other.
    std::filesystem::copy(Configs, folder.Path, std::filesystem::copy_options::recursive);
    std::string document = std::string(fault.Document) + ".json", text = folder.Read(document);
    // If the old text is no longer in the document, find gives npos and replace throws
    // std::out_of_range. An outdated row therefore fails and can't pass unnoticed.
    text.replace(text.find(fault.Old), std::strlen(fault.Old), fault.New);
    folder.Write(document, text);
    EXPECT_NE(Join(CheckAll(folder.Path)).find(fault.Problem), std::string::npos) << fault.Problem;
  }
}

// Spoils a template and not a configuration, so the changed file is laid over the game's assets,
// while Content still reads the real configurations.
TEST(ContentCheck, TheBossIsFarEnoughFromHerHands) {
  constexpr const char* Hands = "Prefabs/Effects/MawHands.template.json";
  std::string text = ReadFile(std::filesystem::path("assets") / Hands);
  // The 8 is the length of "0.6, 1.3". Only the second number changes, from 1.3 to 0.5.
  text.replace(text.find("0.6, 1.3"), 8, "0.6, 0.5");
  TemporaryFolder folder;
  folder.Write(Hands, text);
  std::vector<std::filesystem::path> folders = AssetFolders;
  // In front of the game's folders, so that the changed template is found before the real one of
  // the same name.
  folders.insert(folders.begin(), folder.Path);
  Wiring::OpenedContent opened(folders);
  Problems problems;
  CheckBossHall(Content(Configs, problems), problems);
  // The whole text is compared, so this must be the only problem, unlike in the table above, where
  // others may stand beside it.
  EXPECT_EQ(Join(problems), "Prefabs/Effects/MawHands: the boss would catch itself");
}

}  // namespace
}  // namespace ContentCheck
