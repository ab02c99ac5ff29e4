/*
 * Runs two games side by side on the same random operations and requires their serialized profiles
 * to stay equal byte for byte. Player draws an operation from the state of the first game and
 * applies it to both, the second one receiving it through serialization. After a step the first
 * test also looks for broken inventories, and now and then it rebuilds the server from the saved
 * profile. The second test goes on playing after a name has been taken out of the configuration.
 * Everything random comes from one seeded generator.
 */
#include <gtest/gtest.h>

#include <random>

#include "shared/rules/inventory/InventoryForecast.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "shared/rules/quests/DailyQuestsService.h"
#include "TestGame.h"

namespace Backend::Shared::Services {

/// Plays at random, as a player with quick fingers and no plan would.
class Player {
public:
  // The generator is the only source of chance, so the same seed over the same rules plays the
  // same game again.
  explicit Player(unsigned seed) : _chance(seed) {}

  /// Chooses an operation by what the first game offers and applies it to both. One that throws must change nothing.
  void Act(TestGame& first, TestGame& second) {
    // Must come first, since the Any functions used by Fill look into this game.
    _game = &first;
    // Taken from the first game alone but compared with both, which relies on the two being equal
    // when Act begins.
    Bytes before = first.GetBytes();
    auto both = [&]<class TOperation>(const TOperation& operation) {
      std::string failures[2];
      // The try stands inside the loop, so a failure in the first game doesn't keep the second
      // from getting the operation.
      for (TestGame* game : {&first, &second}) try {
          // The server reads what the client sends.
          game->Apply(game == &first ? operation
                                     : Network::Shared::Deserialize<TOperation>(Network::Shared::Serialize(operation)));
        } catch (const std::exception& failure) {
          failures[game == &second] = failure.what();
          EXPECT_TRUE(game->GetBytes() == before) << failure.what();
        }
      // The messages must match too. If just one game throws, its text is compared with an empty
      // one and the assertion fails.
      ASSERT_EQ(failures[0], failures[1]);
    };
    // Both clocks get the same value, up to 3000 seconds later, because the time is handed to the
    // rules with each operation.
    first.Now = second.Now = first.Now.AddSeconds(Number(0, 3000));
    // Where Count equals the number of operations visited below, each of them has one value, the
    // next value brings a letter, and the remaining eight take or drag an item.
    int choice = Number(0, int(AllOperations::Count) + 8);
    int index = 0;
    AllOperations::ForEach([&]<class TOperation>() {
      if (index++ != choice) return;
      TOperation operation;
      // Filled once, before either game sees it, so that both get the same random values.
      Fill(operation);
      both(operation);
    });
    // By now index is the number of operations visited, so a smaller choice has already been
    // played.
    if (choice < index) return;
    if (choice == index) {
      Mail::MailData letter;
      letter.Items = {std::make_shared<ItemInstanceData>("1", "ring", nullptr)};
      // Raised once for both games, so they store the letter under the same id. The first is
      // letter_1.
      _lastLetter++;
      for (TestGame* game : {&first, &second}) {
        game->Letters.Letters[fmt::format("letter_{}", _lastLetter)] = letter;
        auto& items = game->Get<Inventory::ItemsService>();
        Inventory::InventoryForecast forecast(game->Player(), items);
        // HasType is asked first because a game may run without one of these currencies. The
        // forecast lives through the whole loop, and a currency is added only if the forecast
        // takes all 30.
        for (const char* currency : {"gold", "gems", "rune", "seasonPoints"})
          if (items.HasType(currency) && forecast.TryAddItemsOfType(currency, 30))
            game->Player().AddItemsOfTypeToPlayer(currency, 30);
      }
      return;
    }
    // What players do most.
    if (Text ground = AnyOnGround(); !ground.IsNone() && Number(0, 1)) return both(TakeItemOperation{ground});
    // Reached when nothing lies on the ground, and otherwise about half of the time.
    DragItemOperation drag;
    Fill(drag);
    both(drag);
  }

private:
  // The fields of each operation. One without an overload here doesn't compile.
  template <class TOperation>
  requires std::is_empty_v<TOperation>
  void Fill(TOperation&) {}
  void Fill(ChangeNicknameOperation& it) { it.Nickname = Pick({"Rowan", "", "Ash"}); }
  void Fill(TakeItemOperation& it) { it.ItemId = AnyOnGround(); }
  void Fill(DragItemOperation& it) {
    // This call also sets _owner, so it has to stay ahead of the line that reads it.
    it.StartPosition = AnyItemPosition();
    // The hero receives the item in two cases out of three, otherwise a mercenary or "nobody".
    it = {it.StartPosition, AnyPosition(), _owner, Number(0, 2) ? "king" : AnyMercenary()};
  }
  void Fill(UseItemOperation& it) { it.ItemId = AnyItem(); }
  void Fill(BuyItemOperation& it) { it = {Pick({"0_0", "1_0", "2_0"}), "smith", AnyPosition()}; }
  void Fill(SellItemOperation& it) { it.ItemId = AnyItem(); }
  void Fill(EnemyDiedOperation& it) { it = {"wolf_1", "wolf"}; }
  void Fill(OpenChestOperation& it) { it = {"chest", "wooden", {}, {}}; }
  void Fill(GetUnitDropOperation& it) { it = {Pick({"wolf", "fox"}), {float(Number(0, 9)), 0, 1}, {}}; }
  void Fill(DistributeStatPoint& it) { it.StatId = StatId(Number(0, 3)); }
  void Fill(SetSkillSlotOperation& it) { it = {AnySkill(), Number(0, 4)}; }
  void Fill(LearnSkillOperation& it) { it.SkillId = AnySkill(); }
  void Fill(LevelUpSkillOperation& it) { it.SkillId = AnySkill(); }
  void Fill(AddMercenaryToTeamOperation& it) { it = {AnyMercenary(), Number(0, 3)}; }
  void Fill(RemoveMercenaryFromTeamOperation& it) { it.Id = AnyMercenary(); }
  void Fill(BuyMercenaryOperation& it) { it.PurchaseCurrencyItemType = "rune"; }
  void Fill(SellMercenaryOperation& it) { it.Id = AnyMercenary(); }
  void Fill(UpgradeMercenaryOperation& it) { it.Id = AnyMercenary(); }
  void Fill(MercenaryDiedOperation& it) { it.Id = AnyMercenary(); }
  void Fill(ReviveMercenaryOperation& it) { it.Id = AnyMercenary(); }
  void Fill(TownPortalEnteredOperation& it) {
    it = {{{"wolf_1", "wolf", "wolf", {1, 0, 2}, 5}}, {{"wolf_2", "wolf", "wolf", {}}}, {}, 7, "cave", {{1, 2}}};
  }
  void Fill(SpawnDungeonItemsOperation& it) {
    // The counter gives a new id each time, as CheckThings doesn't allow two things with one id.
    it.Items = {std::make_shared<ItemInstanceData>(fmt::format("saved_{}", ++_lastSaved), Pick({"ring", "gold"}),
                                                   OnGround(float(Number(0, 9))))};
  }
  void Fill(ProcessQuestObjectiveProgressOperation& it) {
    it = {Pick({"kill", "talk", "jump", "run", "swim"}), 1, nullptr, {{"unit", "wolf"}}, nullptr};
  }
  void Fill(RefreshDailyQuestsOperation& it) { it.AllowPurchase = Number(0, 1); }
  void Fill(ClaimQuestRewardOperation& it) { it.QuestId = Pick({"wolves", "dayOne", "dayTwo"}); }
  void Fill(StartDailyQuestOperation& it) { it.QuestId = Pick({"dayOne", "dayTwo", "dayThree"}); }
  void Fill(ClaimBattlePassRewardOperation& it) { it.RewardId = Pick({"a", "b", "c"}); }
  void Fill(DebugEquipmentGenerationOperation& it) { it = {Rarity(Number(0, 3)), "blade", Number(0, 9), {}}; }
  void Fill(ReadMailOperation& it) { it.MailId = AnyLetter(); }
  void Fill(ClaimMailRewardsOperation& it) { it.MailId = AnyLetter(); }
  // True for one value out of four.
  void Fill(RemoveMailOperation& it) { it = {AnyLetter(), Number(0, 3) == 0}; }
  void Fill(DebugExperienceOperation& it) { it.Count = Number(0, 9); }

  // Both ends are included: Number(0, 3) takes the remainder by 4 and yields 0 to 3. max must not
  // be less than min, since a range of zero would divide by zero; that is why callers test for
  // empty lists first.
  int Number(int min, int max) { return min + int(_chance() % unsigned(max - min + 1)); }
  Text Pick(std::initializer_list<const char*> texts) { return texts.begin()[Number(0, int(texts.size()) - 1)]; }
  Text AnySkill() { return Pick({"strike", "leap", "calm", "secret"}); }
  // letter_0 is never stored, so this can also name a letter that doesn't exist.
  Text AnyLetter() { return fmt::format("letter_{}", Number(0, _lastLetter)); }
  Text AnyOnGround() { return AnyOf(_game->Get<Inventory::WorldInventoryService>().InventoryController().Items()); }
  Text AnyItem() { return AnyOf(_game->Player().InventoryItems()); }

  Text AnyOf(const std::vector<ItemInstance>& items) {
    // An empty list gives a Text without a value, which Act recognizes by IsNone.
    return items.empty() ? Text() : items[size_t(Number(0, int(items.size()) - 1))].ItemId();
  }

  Text AnyMercenary() {
    auto mercenaries = _game->Get<Mercenaries::MercenariesService>().Mercenaries();
    return mercenaries.empty() ? Text("nobody") : mercenaries[size_t(Number(0, int(mercenaries.size()) - 1))].Id;
  }

  InventoryPosition AnyItemPosition() {
    // The hero owns the item in four cases out of five.
    _owner = Number(0, 4) ? Text("king") : AnyMercenary();
    // "nobody" stands for an empty team, so it falls back to the hero's items instead of asking
    // for the inventory of a mercenary who isn't there.
    std::vector<ItemInstance> items =
        _owner == "king" || _owner == "nobody"
            ? _game->Player().InventoryItems()
            : _game->Get<Mercenaries::MercenariesService>().GetMercenaryInventory(_owner).EquipmentController().Items();
    return items.empty() ? InventoryPosition() : items[size_t(Number(0, int(items.size()) - 1))].Position();
  }

  InventoryPosition AnyPosition() {
    // Belt, equipment and ground get one value out of six each, and cells get the other three. The
    // ranges reach too far on purpose of refusal: cell 4 lies outside a backpack of 4 by 4, and
    // three belt numbers are drawn for two slots.
    switch (Number(0, 5)) {
      case 0:
        return AtBelt(Number(0, 2));
      case 1:
        return AtSlot(EquipmentType(Number(0, 12)), Number(0, 1));
      case 2:
        return OnGround(float(Number(0, 9)));
      default:
        return AtCell(Number(0, 4), Number(0, 4));
    }
  }

  std::mt19937 _chance;
  TestGame* _game = nullptr;
  int _lastLetter = 0;
  int _lastSaved = 0;
  Text _owner;
};

// Collects the ids of the hero, the ground and all mercenaries in one set, so a thing that was
// copied instead of moved shows up as a duplicate. Then it marks each cell that a backpack item
// covers, to find overlaps and items that stick out.
void CheckThings(TestGame& game) {
  std::set<Text> ids;
  auto check = [&](const std::vector<ItemInstance>& items) {
    for (const ItemInstance& item : items) {
      EXPECT_TRUE(ids.insert(item.ItemId()).second) << "two things are called " << item.ItemId().Value();
      EXPECT_GT(item.Count(), 0);
    }
  };
  check(game.Player().InventoryItems());
  check(game.Get<Inventory::WorldInventoryService>().InventoryController().Items());
  auto& mercenaries = game.Get<Mercenaries::MercenariesService>();
  for (auto& mercenary : mercenaries.Mercenaries())
    check(mercenaries.GetMercenaryInventory(mercenary.Id).EquipmentController().Items());

  std::set<std::pair<int, int>> cells;
  for (const ItemInstance& item : game.Player().GridController().Items()) {
    Vector2IntNetwork cell = item.Position().As<CellInventoryPosition>()->Coordinates;
    Vector2IntNetwork size = item.GetComponent<InventoryComponent>()->InventorySize;
    // An item 2 wide at x = 3 covers 3 and 4, and the 4 fails the check on the border.
    for (int x = cell.x; x < cell.x + size.x; x++)
      for (int y = cell.y; y < cell.y + size.y; y++) {
        EXPECT_TRUE(cells.insert({x, y}).second) << "two things lie at " << x << " " << y;
        EXPECT_TRUE(x < 4 && y < 4);
      }
  }
}

// Plays 800 steps for each of four seeds. The step that first fails ends the test, and its message
// names the seed and step needed to find it again.
TEST(Twins, ClientAndServerNeverDiffer) {
  for (unsigned seed = 1; seed <= 4; seed++) {
    Player player(seed);
    auto client = std::make_unique<TestGame>();
    auto server = std::make_unique<TestGame>();
    std::set<size_t> profiles;
    for (int step = 0; step < 800; step++) {
      player.Act(*client, *server);
      Bytes bytes = client->GetBytes();
      ASSERT_EQ(server->GetBytes(), bytes) << "seed " << seed << " step " << step;
      CheckThings(*client);
      // A failed assertion inside Act leaves only that function, and the expectations in
      // CheckThings carry on, so the loop has to stop itself here.
      if (testing::Test::HasFailure()) FAIL() << "seed " << seed << " step " << step;
      profiles.insert(std::hash<std::string_view>()({reinterpret_cast<const char*>(bytes.data()), bytes.size()}));

      // The server forgets a player who is away, and reads his profile again.
      if (step % 50 == 49) {
        // Happens after steps 49, 99 and so on. The clock and the letters are kept beside the
        // profile in TestGame, so they must be carried over by hand or the twins would part.
        DateTime now = server->Now;
        server = std::make_unique<TestGame>(Network::Shared::Deserialize<SharedProfile>({bytes.data(), bytes.size()}));
        server->Now = now;
        server->Letters.Letters = client->Letters.Letters;
      }
    }
    // Guards against a run in which nearly everything is refused and the twins agree merely
    // because nothing changes.
    EXPECT_GT(profiles.size(), 300u);  // most operations applied
  }
}

/// The configuration has lost something that the player knows and that other documents still name.
TEST(Twins, PlayOnWhateverTheGameHasLost) {
  Player player(7);
  TestGame before[2];
  for (int step = 0; step < 200; step++) player.Act(before[0], before[1]);
  Bytes bytes = before[0].GetBytes();
  for (auto [field, name] : {std::pair{"ItemTypeId", "gold"},
                             {"ItemTypeId", "gems"},
                             {"ItemTypeId", "potion"},
                             {"ItemTypeId", "stone"},
                             {"UnitType", "squire"},
                             {"EquipmentSubType", "blade"}}) {
    SCOPED_TRACE(name);
    auto open = [&] {
      // For "gold" this turns "ItemTypeId": "gold" into "ItemTypeId": "lost" at its first place,
      // while other mentions of gold remain.
      return TestGame(Network::Shared::Deserialize<SharedProfile>(bytes),
                      {fmt::format(R"("{}": "{}")", field, name), fmt::format(R"("{}": "lost")", field)});
    };
    // The returned games are built directly in the array without a move, so the addresses of their
    // members stay the same.
    TestGame after[2]{open(), open()};
    // A new game starts its clock at Start, which would be earlier than the times the profile has
    // already seen.
    for (TestGame& game : after) game.Now = before[0].Now;
    for (int step = 0; step < 100; step++) player.Act(after[0], after[1]);
  }
}

}  // namespace Backend::Shared::Services
