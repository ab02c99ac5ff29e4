/*
 * Taps again where a button has just been tapped, and checks that this costs the player nothing.
 * Each case walks up to a unit or an object, taps a button there, repeats the tap once or twice
 * and compares a text about mail, items and quests from before and after. TapAgain relies on
 * _finger, so a Tap or an assignment has to come first. The last test wants the opposite: there
 * each quick tap on the same spot has to pick up an item.
 */
#include "backend/MailNetworkService.h"
#include "PlayedGame.h"
#include "shared/data/Operations.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/quests/DailyQuestsService.h"
#include "shared/rules/quests/QuestsService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/dialogs/DialogWidgetReferenceContainer.h"
#include "units/dialogs/DialogsController.h"
#include "units/feedback/InteractableText.h"
#include "units/interaction/InteractionController.h"

namespace Wiring {
namespace {

using namespace Backend::Shared::Operations;

/// A button often lies exactly where another one was just tapped.
class DoubleTapTest : public PlayedGame {
protected:
  void SetUp() override {
    PlayedGame::SetUp();
    // Without means to pay, a careless purchase might be refused and go unnoticed.
    for (const char* itemType : {"hard", "coin", "mercenaryPart"}) Belongings().AddItemsOfTypeToPlayer(itemType, 500);
    for (const Text& notice : Get<Backend::Shared::Services::Quests::DailyQuestsService>().CurrentQuests())
      Quests().StartQuest(notice);
    Apply(TakeItemOperation{"nothing"});  // delivers the events
  }

  Backend::Shared::Services::Inventory::PlayerInventoryService& Belongings() {
    return Get<Backend::Shared::Services::Inventory::PlayerInventoryService>();
  }
  Backend::Shared::Services::Quests::QuestsService& Quests() {
    return Get<Backend::Shared::Services::Quests::QuestsService>();
  }
  /// All that a careless tap could cost him.
  std::string WhatHeHas() {
    // Tells whether there is mail, not how much. Of the two letters from OpenLetter the first
    // "Remove" may take one; if a second tap takes the other as well, "a letter" becomes "no
    // letter" and the comparison fails.
    std::string all = Get<Network::MailNetworkService>().Mail().empty() ? "no letter" : "a letter";
    for (const char* itemType : {"hard", "coin", "mercenaryPart"})
      all += fmt::format(", {} {}", Belongings().GetItemCount(itemType), itemType);
    for (const Text& quest : Quests().CurrentQuests()) all += fmt::format(", {}", quest);
    return all;
  }

  /// Walks until the interaction button is there for a unit or an object.
  void TurnTo(const char* whom) {
    // Objects are asked first; an id that is not among them is taken for a unit's.
    const auto* thing = Get<Player::CustomInteractablesService>().Find(whom);
    const Vector3 place =
        thing ? thing->View->GetTransform().Position() : Get<Units::UnitsService>().GetUnitInstance(whom).Position();
    Travel(place, 3);
    Press("JoystickRect");
    Run(0.04f);
    EXPECT_TRUE(RunUntil([&] {
      Vector3 way = place - Hero().Position();
      // The direction is worked out anew at each check, because the hero moves. The world's x and
      // z become the screen's x and y, and the finger stays 80 pixels from where it pressed.
      Fingers::Move(Fingers::Source::Screen, 1, _finger + Normalize(Vector2(way.x, way.z)) * 80.0f);
      const auto& near = Get<Player::InteractionController>().AvailableInteractables();
      return !near.empty() && near.front().Id == whom && near.front().AvailableForInteraction;
    })) << whom;
    Release();
    Run(0.3f);
  }
  static bool IsTalking() { return Scenes::FindFirst<Dialogs::DialogWidgetReferenceContainer>(); }
  /// Lets the arena keeper speak before he opens his window.
  void ListenToArenaKeeper() {
    auto speech = std::make_shared<Dialogs::DialogData>();
    speech->Phrases.push_back({"quest.first_bet.says1"});
    Get<Dialogs::DialogsController>().AddDialog("arena_keeper", speech);
    Tap("Interaction");
    ASSERT_TRUE(RunUntil(&IsTalking));
    // Withdrawn as soon as it is on the screen, so that the next round starts with its own speech
    // alone.
    Get<Dialogs::DialogsController>().RemoveDialog("arena_keeper", speech);
    Run(0.6f);
  }
  void OpenLetter() {
    auto& mail = Get<Network::MailNetworkService>();
    // Writes straight into the map that the service shows as const. That raises no event, so
    // MailUpdated is raised by hand below.
    auto& letters = const_cast<OrderedMap<std::string, Network::MailNetworkService::MailData>&>(mail.Mail());
    for (const char* id : {"first", "second"}) {
      letters[id] = {.Title = id, .Text = "News."};
      Apply(ReadMailOperation{id});
    }
    mail.MailUpdated.Raise();
    for (const char* button : {"Mail", "Letter"}) {
      Tap(button);
      Run(0.6f);
    }
  }

  /// Taps where he has just tapped, or some pixels to the right.
  void TapAgain(float beside = 0) {
    // Leaves _finger as it is, so two calls with 30 both land 30 pixels to the right and don't
    // drift to 60.
    const Vector2 place = _finger + Vector2(beside, 0);
    Fingers::Down(Fingers::Source::Screen, 1, place);
    Run(0.08f);
    Fingers::Up(Fingers::Source::Screen, 1, place);
    Run(0.1f);
  }
  void CloseAll() {
    // The limit of five keeps a window that won't close from hanging the test.
    for (int tries = 0; tries < 5 && Get<UIBuilder::UIBuilderService>().IsAnyWindowOpened(); tries++) {
      Tap("Close");
      Run(1);
    }
  }
};

TEST_F(DoubleTapTest, OneTapTooManyCostsNothing) {
  const struct {
    const char* Name;
    const char* Whom;
    std::function<void()> Begin;
    const char* Button;
  } cases[] = {
      {"new notices", "quest_board", nullptr, "Interaction"},
      {"training", "sacrifice_stone", nullptr, "Interaction"},
      {"a fight", "arena_keeper", nullptr, "Interaction"},
      {"a fight after a speech", "arena_keeper", [this] { ListenToArenaKeeper(); }, "Skip"},
      {"the other letter", "arena_keeper", [this] { OpenLetter(); }, "Remove"},
  };
  for (const auto& each : cases) {
    TurnTo(each.Whom);
    for (Vector2Int form : {Vector2Int(1280, 720), Vector2Int(1600, 720)})
      for (int taps : {2, 3}) {
        SCOPED_TRACE(fmt::format("{}, {}x{}, {} taps", each.Name, form.x, form.y, taps));
        Screen::Set(form, 160);
        Run(0.6f);
        if (each.Begin) each.Begin();
        // Taken after Begin, so that the letters it adds count as his already.
        const std::string before = WhatHeHas();
        // If a speech is open, the loop below taps until it is over; the surplus taps are counted
        // from then on.
        Tap(each.Button);
        while (IsTalking()) TapAgain();
        // Two taps mean one more on the same spot, three mean two more beside it. At 160 pixels
        // per inch, 30 pixels are 30 / 160 * 25.4 = 4.8 mm.
        for (int tap = 1; tap < taps; tap++) TapAgain(taps == 3 ? 30 : 0);  // 5 mm
        Run(1);
        ASSERT_TRUE(IsIn("Hub"));
        EXPECT_EQ(WhatHeHas(), before);
        // Without this, a button that ignores even the first tap would pass.
        EXPECT_TRUE(Get<UIBuilder::UIBuilderService>().IsAnyWindowOpened()) << "the first tap counts";
        CloseAll();
      }
  }
}

TEST_F(DoubleTapTest, QuickTapsTakeAWholeHeapOfLoot) {
  using namespace Network::Shared::Configs::Items;
  const Vector3 place = Hero().Position() + Vector3(0.5f, 0, 0.5f);
  SpawnDungeonItemsOperation heap{{}};
  for (const char* id : {"one", "two", "three"})
    heap.Items.push_back(std::make_shared<ItemInstanceData>(id, "plain_dagger",
                                                            Positions::DropPosition{{place.x, place.y, place.z}, {}}));
  Apply(heap);
  Run(0.5f);
  const auto& labels = Scenes::FindFirst<Player::InteractionTextsReferenceContainer>()->Texts();
  auto label = std::ranges::find(labels, "one", [](const auto& each) { return each->InteractableId(); });
  ASSERT_NE(label, labels.end());
  // The finger stays where the first label was, so a later tap takes something only if another
  // label has moved there or lies there too.
  _finger = (*label)->GetRect().BoxOnScreen().Center();
  for (int tap = 0; tap < 3; tap++) TapAgain();
  EXPECT_EQ(Belongings().GetItemCount("plain_dagger"), 3);
}

}  // namespace
}  // namespace Wiring
