#include "engine/tasks/Clock.h"
#include "items/shop/ShopWindow.h"
#include "quests/daily/DailyQuestsWindow.h"
#include "quests/season/BattlePassWindow.h"
#include "ServedGame.h"
#include "shared/rules/inventory/ItemsService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/meta/BattlePassService.h"
#include "shared/rules/meta/MailService.h"
#include "shared/rules/quests/DailyQuestsService.h"
#include "shared/rules/quests/QuestsService.h"
#include "ui/builder/UIBuilderService.h"
#include "units/combat/DeathService.h"
#include "units/interaction/CustomInteractablesService.h"
#include "world/chests/ChestView.h"

namespace Wiring {
namespace {

using namespace Backend::Shared::Operations;
using Backend::Shared::Services::Inventory::PlayerInventoryService;
using SharedQuestsService = Backend::Shared::Services::Quests::QuestsService;
using SharedDailyQuestsService = Backend::Shared::Services::Quests::DailyQuestsService;
using SharedBattlePassService = Backend::Shared::Services::BattlePass::BattlePassService;

Backend::DevServer::Letters Welcome() {
  using namespace Network::Shared::Configs::Items;
  Backend::Shared::Services::Mail::MailData letter{.Title = "Welcome", .Text = "A little something to begin with."};
  letter.Items.push_back(std::make_shared<ItemInstanceData>("gems", "hard", nullptr, 600));
  letter.Items.push_back(std::make_shared<ItemInstanceData>("coins", "coin", nullptr, 300));
  Backend::Shared::Services::Mail::MailData staff{.Title = "Found", .Text = "Is this yours?"};
  staff.Items.push_back(std::make_shared<ItemInstanceData>("staff", "plain_staff", nullptr, 1));
  return {{"welcome", letter}, {"staff", staff}};
}

/// His first evening, with letters that wait for him.
class FirstEveningTest : public ServedGame {
protected:
  FirstEveningTest() : ServedGame(Welcome()) {}

  int64_t Count(const char* itemType) { return Get<PlayerInventoryService>().GetItemCount(itemType); }
  std::string TileOf(const char* itemType) {
    for (const auto& item : Get<PlayerInventoryService>().InventoryItems())
      if (item.ItemTypeId() == itemType) return "Item" + item.ItemId().Value();
    return "no tile";
  }
  static bool IsSeen(const std::string& element) { return UserInterface::FindPoint(element, {0, 0}).has_value(); }

  /// Taps, and waits for what comes of it.
  void Touch(const std::string& element) {
    Tap(element);
    Run(0.5f);
  }
  void TurnTo(Vector3 place) {
    Travel(place, 1.6f);
    Run(0.3f);
    Touch("Interaction");
  }
  Vector3 PlaceOf(const char* unitId) { return Get<Units::UnitsService>().GetUnitInstance(unitId).Position(); }
  void TurnToBoard() {
    TurnTo(Get<Player::CustomInteractablesService>().Find("quest_board")->View->GetTransform().Position());
  }
  void Close() { Touch("Close"); }
  void ReadLetter() {
    Wait([] { return IsSeen("Mail"); });
    Tap("Mail");
    Wait([] { return IsSeen("Letter"); });
    Run(0.5f);
    Touch("Letter");
  }

  void TakeGift() {
    ReadLetter();
    TakePicture("evening-1-letter");
    Tap("Take");
    Close();
    Close();
  }
  /// Lets new notices be drawn until the neighbours want to hear the news, and takes all.
  void ChooseTasks() {
    TurnToBoard();
    auto wants = [this](const char* task) {
      const auto& notices = Get<SharedDailyQuestsService>().CurrentQuests();
      return std::ranges::find(notices, Text(task)) != notices.end();
    };
    for (int draws = 0; draws < 100 && !(wants("daily_news") && wants("daily_stock")); draws++) Tap("Refresh");
    Run(0.5f);
    while (IsSeen("Accept")) Tap("Accept");
    TakePicture("evening-2-board");
    Close();
    TakePicture("evening-3-list");
  }
  void TellNews() {
    for (const char* neighbour : {"girl", "farmer", "baker"}) {
      TurnTo(PlaceOf(neighbour));
      while (IsSeen("Skip")) Touch("Skip");
    }
  }
  void Trade() {
    TurnTo(PlaceOf("merchant"));
    ASSERT_TRUE(Scenes::FindFirst<Items::Views::ShopWindow>());
    auto deal = [this](const std::string& thing, const char* place) {
      Drag(thing, {place});
      Run(0.5f);
      Touch("Accept");
    };
    for (int i = 0; i < 3; i++) deal("Item0_0", "9_5");
    deal(TileOf("potion_health_small"), "5_8");
    TakePicture("evening-4-shop");
    Close();
  }

  /// The player's progress that must not get lost, as comparable texts.
  std::set<std::string> Belongings() {
    std::set<std::string> all;
    for (const auto& item : Get<PlayerInventoryService>().InventoryItems())
      all.insert(fmt::format("{} {}", item.ItemTypeId(), item.Count()));
    for (const Text& quest : Get<SharedDailyQuestsService>().CurrentQuests())
      all.insert(fmt::format("{} {}", quest, Get<SharedDailyQuestsService>().GetQuestFinished(quest)));
    auto& season = Get<SharedBattlePassService>();
    all.insert(fmt::format("{} {}", season.CurrentSeason(), season.CurrentPointsCount()));
    std::istringstream list(List());
    for (std::string line; std::getline(list, line);) all.insert(line);
    return all;
  }
};

TEST_F(FirstEveningTest, IsPlayedByTouchesAndIsStillThereTheNextDay) {
  TakeGift();
  EXPECT_EQ(Count("hard"), 600);
  ChooseTasks();
  EXPECT_TRUE(Get<SharedQuestsService>().GetQuestInProgress("daily_stock"));  // the list may have no room for it
  TellNews();
  Trade();
  EXPECT_EQ(List().find("red bottles"), std::string::npos) << "what is done needs no words: " << List();

  TurnToBoard();
  TakePicture("evening-5-done");
  while (IsSeen("Claim")) Tap("Claim");
  EXPECT_EQ(Count("seasonPoints"), 35);
  Touch("Open");
  Tap("InventoryItem");
  TakePicture("evening-6-season");
  Close();
  Close();

  Vector3 chest = Scenes::FindFirst<Features::Chests::ChestView>()->GetTransform().Position();
  TurnTo(chest);
  Run(3);
  TakePicture("evening-7-chest");

  auto before = Belongings();
  CountSent();
  _game.reset();
  _game.emplace(&ProjectContext::MakeContext);
  Wait([this] { return IsInTown(); });
  Run(1);
  EXPECT_EQ(Belongings(), before);
  TakePicture("evening-8-next-day");
  ReadLetter();
  EXPECT_FALSE(IsSeen("Take")) << "a gift is given once";
}

TEST_F(FirstEveningTest, AGiftWaitsUntilThereIsRoomInTheBag) {
  ReadLetter();
  Touch("Remove");
  Touch("Letter");
  auto& bag = Get<PlayerInventoryService>().GridController();
  auto& items = Get<Backend::Shared::Services::Inventory::ItemsService>();
  std::vector<Text> junk;
  for (auto item = items.CreateItemInstance("plain_dagger", 1); bag.AddToFreeSpace(item);
       item = items.CreateItemInstance("plain_dagger", 1))
    junk.push_back(item.ItemId());
  const int64_t before = Count("plain_staff");
  Tap("Take");
  EXPECT_EQ(Count("plain_staff"), before);
  EXPECT_TRUE(IsSeen("Take"));
  for (const Text& id : junk) Get<PlayerInventoryService>().RemoveItemFromPlayer(id, 1);
  Tap("Take");
  EXPECT_EQ(Count("plain_staff"), before + 1);
  EXPECT_FALSE(IsSeen("Take"));
}

TEST_F(FirstEveningTest, OnlyWhatHappensIsSentAndOnlyOnce) {
  Run(0.5f);
  int before = CountSent();
  Run(30);
  EXPECT_EQ(CountSent(), before) << "nothing has happened";

  const int progress = Received<ProcessQuestObjectiveProgressOperation>();
  Get<Units::UnitsService>().Spawn("imp", "Imp", Hero().Position() + Vector3(0, 0, 2), {});
  Get<Death::DeathService>().KillUnit({"Hero", "imp"});
  EXPECT_GT(CountSent(), before) << "he gains experience";
  EXPECT_EQ(Received<ProcessQuestObjectiveProgressOperation>(), progress) << "no quest asks for kills";
  TakeGift();
  CountSent();
  EXPECT_EQ(Received<ProcessQuestObjectiveProgressOperation>(), progress + 2) << "the story asks for items";

  TurnToBoard();
  Touch("Open");
  CountSent();
  int draws = Received<RefreshDailyQuestsOperation>(), seasons = Received<RefreshBattlePassSeasonOperation>();
  auto& backend = Get<Network::IBackendService>();
  backend.SetupServerTime(Clock::Milliseconds(), backend.ServerTimeUtc().AddSeconds(30 * 24 * 60 * 60));
  Run(2);
  CountSent();
  EXPECT_EQ(Received<RefreshDailyQuestsOperation>(), draws + 1);
  EXPECT_EQ(Received<RefreshBattlePassSeasonOperation>(), seasons + 1);
}

}  // namespace
}  // namespace Wiring
