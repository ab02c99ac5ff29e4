#include <gtest/gtest.h>

#include "shared/rules/meta/BattlePassService.h"
#include "shared/rules/meta/ShopService.h"
#include "TestGame.h"

namespace Backend::Shared::Services {

using Lines = std::vector<std::string>;

struct MetaTest : testing::Test {
  TestGame Game;
};

TEST_F(MetaTest, MerchantsBuyAndSell) {
  auto& shop = Game.Get<Shop::ShopService>();
  auto* pages = shop.GetUnitShopInventories("smith");
  ASSERT_TRUE(pages);
  ASSERT_EQ(pages->size(), 2u);  // arms and drinks
  EXPECT_EQ((*pages)[0]->Items().size(), 2u);
  EXPECT_EQ(shop.GetPrice("smith", (*pages)[1]->Items()[0])[0].Count, 5);
  EXPECT_FALSE(shop.GetUnitShopInventories("king"));

  Game.Listen("bought", shop.ProductBought);
  Game.Listen("sold", shop.ItemSold);
  Game.Listen("poor", shop.NotEnoughCurrency);
  Game.Give("gold", 49);
  Game.Apply(BuyItemOperation{"0_0", "smith", AtCell(2, 2)});  // costs 30 and 20 of the same gold
  Game.Give("gold", 1);
  Game.Apply(BuyItemOperation{"0_0", "smith", AtCell(2, 2)});
  EXPECT_EQ(Game.Count("gold"), 0);
  EXPECT_EQ(Game.Count("stone"), 1);
  Text sword = Game.Player().GridController().Items()[0].ItemId();
  Game.Apply(SellItemOperation{sword});
  EXPECT_EQ(Game.Count("gold"), 10);
  EXPECT_EQ(Game.Heard, (Lines{"poor", "bought arms", "sold sword"}));
}

TEST_F(MetaTest, TheBattlePassFollowsTheClock) {
  auto& pass = Game.Get<BattlePass::BattlePassService>();
  EXPECT_FALSE(pass.Started());
  Game.Apply(RefreshBattlePassSeasonOperation());
  EXPECT_EQ(pass.CurrentSeason(), "spring");
  EXPECT_EQ(pass.GetSeasonExpirationSeconds(Game.Now.AddSeconds(95)), 5);
  EXPECT_EQ(pass.GetSeasonExpirationSeconds(Game.Now.AddSeconds(100)), 0);

  Game.Give("seasonPoints", 29);
  EXPECT_EQ(pass.CurrentLevel(), 1);
  Game.Apply(ClaimBattlePassRewardOperation{"b"});  // not reached yet
  EXPECT_EQ(Game.Count("gems"), 0);
  Game.Apply(AddSeasonPointsTestOperation());
  Game.Listen("claimed", pass.RewardClaimed);
  Game.Listen("again", pass.RewardUnClaimed);
  for (const char* reward : {"a", "b", "b", "c"}) Game.Apply(ClaimBattlePassRewardOperation{reward});
  EXPECT_EQ(Game.Heard, (Lines{"claimed a", "claimed b", "claimed c", "again b", "again c"}));
  EXPECT_EQ(pass.CurrentPointsCount(), 10);

  for (auto [seconds, season] : {std::pair{150, "autumn"}, {305, "autumn"}, {-1000, "spring"}}) {
    Game.Now = TestGame::Start.AddSeconds(seconds);
    Game.Apply(RefreshBattlePassSeasonOperation());
    EXPECT_EQ(pass.CurrentSeason(), season) << seconds;
    EXPECT_EQ(pass.CurrentPointsCount(), 0);
  }
}

TEST_F(MetaTest, LettersGiveTheirThingsOnce) {
  auto letter = [](auto... items) {
    Mail::MailData mail;
    mail.Items = {std::make_shared<ItemInstanceData>(items, "stone", nullptr)...};
    mail.RandomEquipment = {{Rarity::Common, "band"}};
    return mail;
  };
  Game.Letters.Letters = {{"read", letter("letter1", "letter1")}, {"unread", letter("letter2")}, {"empty", {}}};
  auto& mail = Game.Get<Mail::MailService>();
  Game.Listen("claimed", mail.RewardClaimed);
  for (const char* id : {"read", "unread", "unread", "empty", "lost"}) Game.Apply(ClaimMailRewardsOperation{id});
  EXPECT_EQ(Game.Heard, (Lines{"claimed read", "claimed unread", "claimed empty"}));
  EXPECT_EQ(Game.Count("stone"), 3);
  EXPECT_EQ(Game.Player().EquipmentController().Items().size(), 2u);

  Game.Apply(ReadMailOperation{"read"});
  Game.Apply(RemoveMailOperation{nullptr, true});
  EXPECT_FALSE(Game.Letters.Letters.contains("read"));
  Game.Apply(ClaimMailRewardsOperation{"unread"});
  EXPECT_EQ(Game.Count("stone"), 3);
}

}  // namespace Backend::Shared::Services
