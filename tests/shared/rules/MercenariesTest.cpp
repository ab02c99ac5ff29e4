/*
 * Follows mercenaries through buying, team places, upgrades, death and sale, and checks what each
 * step costs or returns. Changes go mostly through operations on the game, and the service is then
 * read for the outcome. The fixture starts with two mercenaries, mercenary_0 and mercenary_1, so
 * the first one bought is at index 2. Gold is handed out in exact sums, so that a wrong price
 * leaves a remainder.
 */
#include <gtest/gtest.h>

#include "shared/rules/mercenaries/MercenariesService.h"
#include "TestGame.h"

namespace Backend::Shared::Services::Mercenaries {

using Lines = std::vector<std::string>;

struct MercenariesTest : testing::Test {
  TestGame Game;
  // Declared after Game, from which it is initialized.
  MercenariesService& All = Game.Get<MercenariesService>();

  // Keeps the order of the service's list, so a comparison checks order as well as places.
  Lines Team() {
    Lines team;
    for (const TeamMember& member : All.Team()) team.push_back(fmt::format("{} {}", member.Id, member.SlotIndex));
    return team;
  }
};

TEST_F(MercenariesTest, ANewHeroHasHisFirstMercenaries) {
  EXPECT_EQ(All.Mercenaries().size(), 2u);
  EXPECT_EQ(Team(), Lines{"mercenary_0 0"});  // there is one place yet
  EXPECT_EQ(All.GetMercenaryInventory("mercenary_0").EquipmentController().Items().size(), 1u);
}

TEST_F(MercenariesTest, ExchangesPlacesInTheTeam) {
  Game.Give("gold", 50);
  Game.Apply(BuyMercenarySlotOperation());
  EXPECT_EQ(Game.Count("gold"), 0);
  Game.Apply(AddMercenaryToTeamOperation{"mercenary_1", 1});
  Game.Listen("left", All.MercenaryRemovedFromTeam);
  Game.Listen("joined", All.MercenaryAddedToTeam);
  Game.Apply(AddMercenaryToTeamOperation{"mercenary_0", 1});
  // Both leave before either joins, so no place holds two at once. The one who was pushed out
  // takes the place that the other left.
  EXPECT_EQ(Game.Heard,
            (Lines{"left mercenary_1 1", "left mercenary_0 0", "joined mercenary_1 0", "joined mercenary_0 1"}));
  EXPECT_EQ(Team(), (Lines{"mercenary_1 0", "mercenary_0 1"}));
}

TEST_F(MercenariesTest, CostWhatTheyCost) {
  Game.Give("rune");
  // The prices in the order they are paid: 10 to buy, 15 to upgrade and 6 to revive. That leaves
  // 21, 6 and 0.
  Game.Give("gold", 10 + 15 + 6);
  Game.Apply(BuyMercenaryOperation{"rune"});
  ASSERT_EQ(All.Mercenaries().size(), 3u);
  EXPECT_EQ(Game.Count("gold"), 21);
  EXPECT_EQ(Game.Count("rune"), 0);
  Game.Apply(UpgradeMercenaryOperation{"mercenary_2"});  // its two prices are in one currency
  EXPECT_EQ(All.Mercenaries()[2].Level, 2);
  EXPECT_EQ(Game.Count("gold"), 6);
  Game.Apply(MercenaryDiedOperation{"mercenary_2"});
  Game.Apply(ReviveMercenaryOperation{"mercenary_2"});
  EXPECT_FALSE(All.Mercenaries()[2].Dead);
  EXPECT_EQ(Game.Count("gold"), 0);
}

TEST_F(MercenariesTest, NoTwoShareAnId) {
  auto& stored = *ProfileExtensions::GetFeatureState<ProfileMercenariesState>(Game.Profile);
  stored.LastMercenaryIndex = 0;  // a counter that has fallen back
  Game.Give("rune");
  Game.Give("gold", 10);
  Game.Apply(BuyMercenaryOperation{"rune"});
  // Ids 0 and 1 are in use, so the new id has to skip them whatever the counter says.
  EXPECT_EQ(All.Mercenaries().back().Id, "mercenary_2");

  stored.Mercenaries.push_back(stored.Mercenaries[0]);
  // Writing the duplicate goes through; reading it back is what refuses two mercenaries with one
  // id.
  EXPECT_THROW(Network::Shared::Deserialize<SharedProfile>(Game.GetBytes()), Network::Shared::SerializationError);
}

TEST_F(MercenariesTest, ASacrificeIsRewarded) {
  Game.Apply(SellMercenaryOperation{"mercenary_0"});
  EXPECT_EQ(Game.Count("gems"), 3);
  EXPECT_TRUE(All.Team().empty());
  // Nobody can leave a sword with one who is gone.
  Game.Give("ring");
  Bytes before = Game.GetBytes();
  EXPECT_THROW(
      Game.Apply(DragItemOperation{AtSlot(EquipmentType::Ring), AtSlot(EquipmentType::Ring), "king", "mercenary_0"}),
      std::exception);
  // The ring has to stay with the hero: a refusal may not take it off first.
  EXPECT_EQ(Game.GetBytes(), before);
}

TEST_F(MercenariesTest, WhoeverLeavesReturnsWhatHeWasGiven) {
  const auto blade = Game.Get<Inventory::ItemsService>().CreateItemInstance(
      Game.Get<LootGeneration::EquipmentGenerationService>().GenerateEquipment(Rarity::Uncommon, "blade", 5), 1);
  Game.Player().AddItemToPlayer(blade);
  const Text ring = Game.Give("ring");
  // Drags from the hero's slot to the same slot of the mercenary, so the hero has to be wearing
  // the piece.
  auto dress = [&](EquipmentType slot, const Text& mercenary) {
    Game.Apply(DragItemOperation{AtSlot(slot), AtSlot(slot), "king", mercenary});
  };
  dress(EquipmentType::Ring, "mercenary_0");  // beside the sword that he brought
  dress(EquipmentType::Weapon, "mercenary_1");
  // With nothing left on the hero, whatever he holds later comes from the two sales.
  ASSERT_TRUE(Game.Player().InventoryItems().empty());
  for (const char* leaver : {"mercenary_0", "mercenary_1"}) Game.Apply(SellMercenaryOperation{leaver});
  std::vector<Text> returned;
  for (const ItemInstance& item : Game.Player().GridController().Items()) returned.push_back(item.ItemId());
  // The ring, the blade and one stack with the gems of both sales.
  EXPECT_EQ(returned.size(), 3u) << "with the reward, but without the sword";
  // Compared by item id, so the very pieces that were given return, once each, and not new ones of
  // the same type.
  for (const Text& id : {ring, blade.ItemId()}) EXPECT_EQ(std::ranges::count(returned, id), 1);
  EXPECT_EQ(Game.Count("gems"), 6);
}

}  // namespace Backend::Shared::Services::Mercenaries
