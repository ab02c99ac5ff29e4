/*
 * Plays the hero's side of the game through operations: start items, experience, picking up, using
 * and paying with items, and skills. Most tests attach listeners, apply operations and compare the
 * recorded lines, which fixes the order of events as well as their values. What is set up before a
 * listener is attached does not appear in Heard. Each test has a fresh game from the fixture.
 */
#include <gtest/gtest.h>

#include "shared/rules/hero/SkillsService.h"
#include "shared/rules/inventory/StartItemsService.h"
#include "TestGame.h"

namespace Backend::Shared::Services {

using Lines = std::vector<std::string>;

struct HeroTest : testing::Test {
  TestGame Game;
};

TEST_F(HeroTest, ANewHeroReceivesHisThingsOnce) {
  Game.Apply(ReceiveStartItemsOperation());
  auto& player = Game.Player();
  EXPECT_EQ(Game.Count("gold"), 100);
  EXPECT_EQ(player.EquipmentController().Items().size(), 3u);  // the sword and both rings
  EXPECT_EQ(player.BeltController().Items().at(0).Count(), 3);
  Bytes before = Game.GetBytes();
  // Repeating the operation has to change nothing, not even a counter in the profile.
  Game.Apply(ReceiveStartItemsOperation());
  EXPECT_EQ(Game.GetBytes(), before);
}

TEST_F(HeroTest, AKillThatRaisesTheLevelTellsEverythingInOrder) {
  auto& level = Game.Get<PlayerExperience::PlayerLevelService>();
  // Brings the hero to 10 points below the next level, before anything listens.
  Game.Apply(DebugExperienceOperation{90});
  Game.Listen("ExperienceAdded", level.ExperienceAdded);
  Game.Listen("ExperienceUpdated", level.ExperienceUpdated);
  Game.Listen("NewLevelAchieved", level.NewLevelAchieved);
  Game.Listen("EarnedStatPoints", Game.Get<Stats::StatsService>().EarnedStatPoints);
  Game.Listen("PointsCountUpdated", Game.Get<Skills::SkillsService>().PointsCountUpdated);
  Game.Apply(EnemyDiedOperation{"wolf_7", "wolf"});
  // 90 and 20 make 110; the level takes 100, and 10 remain. The points for the new level are
  // reported before the experience that earned them, and the level itself comes last.
  EXPECT_EQ(Game.Heard, (Lines{"EarnedStatPoints 3", "PointsCountUpdated 2", "ExperienceAdded 20",
                               "ExperienceUpdated 10", "NewLevelAchieved 2"}));

  // One gift raises one level; the rest counts with the next one.
  Game.Apply(DebugExperienceOperation{1000});
  EXPECT_EQ(level.Level(), 3);
  // 10 + 1000 - 200 for the third level. The 810 left would pay for another, but that waits for
  // the next gift, and even one of 0 sets it off.
  EXPECT_EQ(level.Experience(), 810);
  Game.Apply(DebugExperienceOperation{0});
  EXPECT_EQ(level.Level(), 4);
}

TEST_F(HeroTest, PicksUpWhatLiesOnTheGround) {
  auto& world = Game.Get<Inventory::WorldInventoryService>().InventoryController();
  auto& items = Game.Get<Inventory::ItemsService>();
  auto& player = Game.Player();
  Game.Give("potion", 2);  // on the belt
  ItemInstance potions = items.CreateItemInstance("potion", 3);
  ItemInstance sword = items.CreateItemInstance("sword", 1);
  world.AddItem(OnGround(), potions);
  world.AddItem(OnGround(), sword);
  Game.Listen("grows", player.BeltController().ItemCountUpdated);
  Game.Listen("worn", player.EquipmentController().ItemAdded);
  Game.Listen("added", player.ItemTypeAdded);
  Game.Listen("gone", world.ItemRemoved);
  Game.Listen("taken", player.ItemTaken);
  Game.Listen("failed", player.ItemTakeFailed);
  Game.Apply(TakeItemOperation{potions.ItemId()});
  Game.Apply(TakeItemOperation{sword.ItemId()});
  Game.Apply(TakeItemOperation{"nothing"});
  // The potions join the stack on the belt, so they raise a count where the sword is added to a
  // slot. The item leaves the ground before "taken" is told. The unknown id leaves no line at all,
  // not even "failed".
  EXPECT_EQ(Game.Heard, (Lines{"grows potion", "added potion 3", "gone potion", "taken potion", "worn sword slot3.0",
                               "added sword 1", "gone sword", "taken sword"}));
  EXPECT_EQ(Game.Count("potion"), 5);

  Game.FillBackpack();
  Game.Heard.clear();
  world.AddItem(OnGround(), items.CreateItemInstance("stone", 1));
  // Both earlier items were taken, so the stone is the first on the ground.
  Game.Apply(TakeItemOperation{world.Items().at(0).ItemId()});
  EXPECT_EQ(Game.Heard, Lines{"failed"});
  // A failed pickup leaves the item where it was.
  EXPECT_EQ(world.Items().size(), 1u);
}

TEST_F(HeroTest, RefillsTheBeltWhenAPotionIsUsedUp) {
  auto& player = Game.Player();
  Text used = Game.Give("potion");
  player.GridController().AddItem(AtCell(1, 0), Game.Get<Inventory::ItemsService>().CreateItemInstance("potion", 2));
  Game.Listen("used", player.ItemTypeUsed);
  Game.Apply(UseItemOperation{used});
  EXPECT_EQ(Game.Heard, Lines{"used potion"});
  EXPECT_TRUE(player.GridController().Items().empty());
  ASSERT_EQ(player.BeltController().Items().size(), 1u);
  // The single potion is gone, and the stack of two has moved from the grid to its place. The move
  // brings no second "used" event.
  EXPECT_EQ(player.BeltController().Items()[0].Count(), 2);
}

TEST_F(HeroTest, TakesPricesFromOneStackAfterTheOther) {
  auto& player = Game.Player();
  auto& items = Game.Get<Inventory::ItemsService>();
  player.BeltController().AddItem(AtBelt(0), items.CreateItemInstance("potion", 4));
  player.GridController().AddItem(AtCell(0, 0), items.CreateItemInstance("potion", 8));
  Game.Listen("removed", player.ItemTypeRemoved);
  player.RemoveItemTypesFromPlayer("potion", 5);  // more than is left of the stack
  EXPECT_EQ(Game.Count("potion"), 7);
  player.RemoveItemTypesFromPlayer("potion", 5);
  // Of the 12 potions 10 are paid by now. The grid has given its 8 and the belt 2, so the grid is
  // emptied first.
  EXPECT_TRUE(player.GridController().Items().empty());
  EXPECT_EQ(Game.Count("potion"), 2);
  // Asking for more than there is takes what is left, without an exception.
  player.RemoveItemTypesFromPlayer("potion", 9);
  EXPECT_EQ(Game.Count("potion"), 0);
  Game.Apply(ClearWorldItemsOperation());  // drains the queue
  // Direct calls on the player only queue their events, so nothing is compared before an operation
  // has run. The last line reports the 2 potions really taken, not the 9 asked for.
  EXPECT_EQ(Game.Heard, (Lines{"removed potion 5", "removed potion 5", "removed potion 2"}));
}

TEST_F(HeroTest, LearnsAndArrangesSkills) {
  auto& skills = Game.Get<Skills::SkillsService>();
  EXPECT_EQ(skills.GetActiveSlotSkill(0), "strike");
  Game.Listen("slot", skills.SlotUpdated);
  Game.Listen("skill", skills.SkillUpgraded);
  Game.Apply(LearnSkillOperation{"leap"});
  Game.Apply(SetSkillSlotOperation{"leap", 2});
  Game.Apply(SetSkillSlotOperation{"strike", 2});
  // Putting strike on the slot of leap exchanges the two. Slot 0 is first emptied, then slot 2
  // gets strike, and leap goes to slot 0, so no skill is in two slots at any time.
  EXPECT_EQ(Game.Heard, (Lines{"skill leap 1", "slot 2 0 leap", "slot 0 0 ", "slot 2 0 strike", "slot 0 0 leap"}));

  // The second level asks for more strength than the hero is born with.
  Game.Apply(DebugExperienceOperation{100});
  Game.Apply(LevelUpSkillOperation{"strike"});
  // Refused quietly: no exception, and the level stays. Two points of strength are enough to make
  // the same operation succeed.
  EXPECT_EQ(skills.GetSkillLevel("strike"), 1);
  Game.Apply(DistributeStatPoint{StatId::Strength});
  Game.Apply(DistributeStatPoint{StatId::Strength});
  Game.Apply(LevelUpSkillOperation{"strike"});
  EXPECT_EQ(skills.GetSkillLevel("strike"), 2);
  EXPECT_EQ(skills.FreePoints(), 0);
}

}  // namespace Backend::Shared::Services
