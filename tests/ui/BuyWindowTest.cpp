/*
 * Opens the window for buying and selling with a stack of three potions and operates it as a
 * player would. Show passes the fixture as the receiver of the accepted count and a Trader as the
 * source of prices. The tests then read labels, press buttons or rest a finger on the item,
 * running frames in between because the window and the long touch need time.
 */
#include "ui/dialogs/BuyWindow.h"

#include "Screen.h"

namespace Features::UniversalAccept {
namespace {

using Items::ItemInstance;

// Serves as both data providers of the window. The two prices have different texts, so a window
// that asks for the wrong one is found out.
class Trader : public Items::IItemDataProvider, public Items::IShopDataProvider {
public:
  const Sprite* GetItemIcon(const ItemInstance&) const override { return nullptr; }
  Items::RarityColors GetRarityColors(Items::Rarity) const override { return {}; }
  Price GetPrice(const ItemInstance&) const override { return {nullptr, "asks 50"}; }
  Price GetSellPrice(const ItemInstance&) const override { return {nullptr, "pays 5"}; }
};

class BuyWindowTest : public ScreenTest {
protected:
  BuyWindow& Show(bool isSale) {
    using Network::Shared::Configs::Items::ItemInstanceData;
    // The 3 is the size of the stack, and so the upper bound of the count.
    ItemInstance potions({}, std::make_shared<ItemInstanceData>("id", "potion", ItemInstanceData().Position, 3));
    auto& window =
        _builder->ShowModalWindow<BuyWindow>("BuySellWindow", {.OnAccept = [this](int count) { _count = count; },
                                                               .Item = potions,
                                                               .ItemDataProvider = _trader,
                                                               .ShopDataProvider = _trader,
                                                               .SellVariant = isSale});
    RunFrames(15);
    return window;
  }
  static SceneObject& Part(BuyWindow& window, const char* path) {
    return window.GetTransform().Find(path)->GetObject();
  }

  Trader _trader;
  int _count = 0;
};

TEST_F(BuyWindowTest, EachSideOfATradeHasItsPrice) {
  for (auto [isSale, price] : {std::pair(true, "pays 5"), std::pair(false, "asks 50")}) {
    BuyWindow& window = Show(isSale);
    EXPECT_EQ(Part(window, "Panel/Sheet/Price/Amount").Get<TextLabel>().Text, price);
    _builder->HideModalWindow(window);
    RunFrames(15);
  }
}

TEST_F(BuyWindowTest, TheCountStaysWithinTheStack) {
  BuyWindow& window = Show(true);
  auto accept = [&] {
    // The accepted count is taken out and replaced by 0, so a click that reports nothing cannot
    // pass for the one before. The window stays open, which lets a test accept several times.
    Click(Part(window, "Panel/Sheet/Accept").Get<Button>());
    return std::exchange(_count, 0);
  };
  EXPECT_EQ(accept(), 1);
  // The count starts at 1 and must not fall below it. Five steps up from 1 would give 6, but the
  // stack ends at 3.
  window.DecreaseCount();
  EXPECT_EQ(accept(), 1);
  for (int i = 0; i < 5; i++) window.IncreaseCount();
  EXPECT_EQ(accept(), 3);
}

TEST_F(BuyWindowTest, AFingerThatRestsOnTheItemAsksWhatItIs) {
  BuyWindow& window = Show(true);
  std::string told;
  Subscriptions subscriptions;
  window.ItemLongClicked.Subscribe(subscriptions, [&](const ItemInstance& item, Vector3) { told += item.ItemId(); });
  window.ItemLongClickEnd.Subscribe(subscriptions, [&] { told += " end"; });
  auto& item = *window.GetObject().FindInChildren<Items::Views::InventoryItemWidget>();
  Vector2 place = item.GetTransform().Position();

  Touch(FingerPhase::Down, place);
  // At 0.02 s a frame this is 0.4 s, too short for a long touch. The 30 frames further down are
  // 0.6 s, which is enough.
  RunFrames(20);
  Touch(FingerPhase::Up, place);
  RunFrames(20);
  EXPECT_EQ(told, "") << "a short touch";

  Touch(FingerPhase::Down, place);
  RunFrames(30);
  EXPECT_EQ(told, "id");
  // The end is told with the release itself, without another frame.
  Touch(FingerPhase::Up, place);
  EXPECT_EQ(told, "id end");
}

}  // namespace
}  // namespace Features::UniversalAccept
