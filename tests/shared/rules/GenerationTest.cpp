/*
 * Checks what random generation yields and how many random numbers it uses up. The seed is part of
 * the profile, so the tests set it through the Random reference and can read it back after a call.
 * Some compare exact results for seed 0, others run over many seeds or check ranges that hold
 * whatever is drawn. Drops are examined as items in the world inventory.
 */
#include <gtest/gtest.h>

#include "shared/rules/loot/UnitDropService.h"
#include "TestGame.h"

namespace Backend::Shared::Services {

struct GenerationTest : testing::Test {
  // Has to stay the first member, because the two references below are initialized from it.
  TestGame Game;
  ProfileRandomState& Random = *ProfileExtensions::GetFeatureState<ProfileRandomState>(Game.Profile);
  LootGeneration::EquipmentGenerationService& Equipment = Game.Get<LootGeneration::EquipmentGenerationService>();

  /// How many random numbers were consumed since the seed was 0.
  int CountDraws() const {
    int draws = 0;
    // Replays the generator from 0 until it meets the current seed: after one draw the seed is
    // 1013904223. The count is right if the test set the seed to 0 beforehand. A seed outside 0 to
    // 4294967295 would never be met, and the loop would not end.
    for (int64_t seed = 0; seed != Random.Seed; seed = (seed * 1664525 + 1013904223) % 4294967296) draws++;
    return draws;
  }
};

TEST_F(GenerationTest, LootFallsToTheSamePlaceEverywhere) {
  Random.Seed = 0;
  Vector3Network place = Game.Get<LootGeneration::DropGenerationService>().GetDropPosition({0, -0.0f, 0});
  // Compared without tolerance, so a change in the order or precision of the float arithmetic
  // fails here.
  EXPECT_EQ(place.x, -0.527864038944244384765625f);
  EXPECT_EQ(place.z, -0.4428661763668060302734375f);
  EXPECT_FALSE(std::signbit(place.y)) << "0 and -0 are different bytes";
}

TEST_F(GenerationTest, EveryPieceDrawsInAFixedRhythm) {
  // The main buff, the number of others, the look, the adjective and the noun; the rarity first when it is open.
  for (auto [subType, rarity, draws] :
       {std::tuple<const char*, std::optional<Rarity>, int>{"band", Rarity::Common, 5}, {"blade", std::nullopt, 6}}) {
    // Reset for each piece, as CountDraws counts from seed 0.
    Random.Seed = 0;
    auto piece = Equipment.GenerateEquipment(rarity, subType, 1);
    EXPECT_EQ(CountDraws(), draws) << subType;
  }
}

TEST_F(GenerationTest, AnUncommonPieceHasItsPriceAndItsBuffs) {
  for (int64_t seed = 1; seed < 50; seed++) {
    Random.Seed = seed;
    auto piece = Equipment.GenerateEquipment(Rarity::Uncommon, "blade", 5);
    // The price comes first and buffs fill the rest. The casts are to references, so a component
    // of another type throws.
    auto& price = dynamic_cast<SellPriceComponent&>(*piece->Components[0]);
    EXPECT_EQ(price.Count, 23);  // 15 times 1.5, rounded up from the half

    int elemental = 0;
    bool burns = false;
    for (size_t i = 1; i < piece->Components.size(); i++) {
      auto& buff = dynamic_cast<StatBuffComponent&>(*piece->Components[i]);
      bool isElemental = buff.StatId == StatId::CriticalHitChance || buff.StatId == StatId::StunChance;
      elemental += isElemental;
      burns |= buff.StatId == StatId::CriticalHitChance;
      // The two elemental stats may have fractions; other buffs have whole amounts.
      EXPECT_TRUE(isElemental || buff.Amount == buff.Amount.Floor());
    }
    EXPECT_LE(elemental, 1);
    // Holds both ways: the flame look appears with a CriticalHitChance buff and never without one.
    EXPECT_EQ(piece->Model == "flame", burns);
  }
}

TEST_F(GenerationTest, AWolfDropsWhatItsTablePromises) {
  Game.Apply(GetUnitDropOperation{"wolf", {}, {}});
  auto& ground = Game.Get<Inventory::WorldInventoryService>().InventoryController();
  std::map<std::string, int64_t> counts;
  int stacks = 0;
  for (const ItemInstance& item : ground.Items()) {
    counts[item.ItemTypeId().Value()] += item.Count();
    // Counts the gold items, not the coins: one stack of two or three.
    stacks += item.ItemTypeId() == "gold";
  }
  EXPECT_GE(counts[""], 1);  // generated pieces
  EXPECT_LE(counts[""], 3);
  EXPECT_EQ(stacks, 1);
  EXPECT_GE(counts["gold"], 2);
  EXPECT_LT(counts["gold"], 4);
  EXPECT_EQ(counts["stone"], 3);  // as three items
}

TEST_F(GenerationTest, AUnitsOrAChestsOwnRarityTableReplacesTheGeneralOne) {
  auto& ground = Game.Get<Inventory::WorldInventoryService>().InventoryController();
  // Looks at the ground anew on each call, and drops stay there, so the counts include what
  // earlier operations left.
  auto count = [&](Rarity rarity) { return std::ranges::count(ground.Items(), rarity, &ItemInstance::Rarity); };
  Game.Apply(GetUnitDropOperation{"troll", {}, {}});
  EXPECT_EQ(count(Rarity::Rare), 4);  // the general table ends at Uncommon
  OpenChestOperation open;
  open.ChestTypeId = "treasure";
  Game.Apply(open);
  EXPECT_EQ(count(Rarity::Epic), 4);
}

TEST_F(GenerationTest, AQuestLetsAFoxCarrySomethingWhileItRuns) {
  auto& ground = Game.Get<Inventory::WorldInventoryService>().InventoryController();
  Random.Seed = 0;
  Game.Apply(GetUnitDropOperation{"fox", {}, {}});
  ASSERT_EQ(ground.Items().size(), 1u);
  EXPECT_EQ(ground.Items()[0].ItemTypeId(), "gems");
  EXPECT_EQ(CountDraws(), 3);

  // Two wolf kills bring the quest to the point where the fox carries nothing more.
  Game.Apply(ProcessQuestObjectiveProgressOperation{"kill", 2, nullptr, {{"unit", "wolf"}}, nullptr});
  Bytes before = Game.GetBytes();
  Game.Apply(GetUnitDropOperation{"fox", {}, {}});
  // The seed is among these bytes, so an empty drop may not consume a random number either.
  EXPECT_EQ(Game.GetBytes(), before);
}

}  // namespace Backend::Shared::Services
