/*
 * Works the testers' panel with swipes, taps and keys, and checks what comes of it in the game's
 * services and scenes. PullOut and PushBack slide the panel, Fill and ChooseRarity set its inputs,
 * and a tap on a button then acts on them, so the order is to pull out, fill and tap. The helpers
 * that read results fetch their service anew at each call, which keeps them usable after a restart
 * or a change of scene. The last test plays without the tools and expects no panel.
 */
#include "debug/panel/DebugWidget.h"
#include "engine/base/EnumNames.h"
#include "engine/input/Keys.h"
#include "PlayedGame.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/inventory/WorldInventoryService.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "shared/rules/meta/BattlePassService.h"
#include "ui/builder/UIBuilderService.h"
#include "world/chests/ChestView.h"

namespace Wiring {
namespace {

using Network::Shared::Configs::Rarity::Rarity;
using Units::StatId;

/// A tester, his finger and his keyboard.
class TestersPanelTest : public PlayedGame {
protected:
  /// A swift swipe along the upper edge, through places given as shares of the screen's width.
  void Swipe(const std::vector<float>& places) {
    auto at = [](float share) { return Vector2(share, 0.93f) * Vector2(ScreenSize); };
    Fingers::Down(Fingers::Source::Screen, 1, at(places.front()));
    Run(0.02f);
    for (size_t i = 1; i < places.size(); i++)
      for (int frame = 1; frame <= 15; frame++) {
        // Each leg takes 15 steps of 0.02 seconds, 0.3 in all whatever its length, and the last
        // step, 15 / 15, lands exactly on the next place.
        Fingers::Move(Fingers::Source::Screen, 1, at(Lerp(places[i - 1], places[i], float(frame) / 15)));
        Run(0.02f);
      }
    Run(0.1f);
    Fingers::Up(Fingers::Source::Screen, 1, at(places.back()));
    Run(0.5f);
  }
  void PullOut() { Swipe({0.97f, 0.4f}); }
  void PushBack() { Swipe({0.8f, 0.99f}); }
  // The panel has to exist, since the result is dereferenced. Where there may be none, search for
  // it directly, as the last test does.
  static bool IsOut() { return Scenes::FindFirst<Debug::SlidingPanel>()->IsOpened(); }

  // Within this class the name hides any inherited Press, so it takes keys only. Time runs after
  // each change, so that the game meets the key both down and up.
  static void Press(Key key) {
    Keys::Change({key, true});
    Run(0.04f);
    Keys::Change({key, false});
    Run(0.04f);
  }
  /// Replaces the text of a field.
  void Fill(const std::string& field, const std::string& text) {
    Tap(field);
    // Backspace removes what stands before the cursor, so the cursor has to be at the end for the
    // loop to empty the field.
    Press(Key::End);
    auto& shown = *Scenes::FindFirst<Debug::DebugWidget>()->GetTransform().Find(field);
    while (!shown.GetObject().Get<TextField>().Value().empty()) Press(Key::Backspace);
    Keys::Write(text);
    Press(Key::Enter);
  }

  void ChooseRarity(Rarity rarity) {
    Tap("GearRarity");
    Run(0.3f);
    SceneObject& canvas = Scenes::FindFirst<Debug::DebugWidget>()->Canvas().GetObject();
    auto labels = canvas.FindAllInChildren<TextLabel>();
    // The first label on the canvas with exactly the enum's name is taken. One has to be there, as
    // the result is dereferenced at once.
    Vector2 place = (*std::ranges::find(labels, EnumName(rarity), &TextLabel::Text))->GetRect().BoxOnScreen().Center();
    Fingers::Down(Fingers::Source::Screen, 1, place);
    Run(0.04f);
    Fingers::Up(Fingers::Source::Screen, 1, place);
    Run(0.3f);
  }

  float Stat(StatId stat) { return Get<Units::UnitsService>().GetStats("Hero")[stat].Value(); }
  float Health(const Units::UnitId& unitId) {
    return Get<Units::UnitsService>().GetRuntimeStats(unitId)[Units::RuntimeStatId::Health].Value();
  }
  const auto& Ground() {
    return Get<Backend::Shared::Services::Inventory::WorldInventoryService>().InventoryController().Items();
  }
  int ChestsBeforeHero() {
    int count = 0;
    // Only a chest within 0.01 of this point counts, so the hero may not move or turn between the
    // button and the count.
    Vector3 place = Hero().Position() + Hero().Forward();
    Scenes::VisitRoots([&](SceneObject& root) {
      for (auto* chest : root.FindAllInChildren<Chests::ChestView>())
        count += glm::distance(chest->GetTransform().Position(), place) < 0.01f;
      return false;
    });
    return count;
  }
  size_t UnitsCount() { return Get<Units::UnitsService>().Units().size(); }
  int32_t Experience() { return Get<Backend::Shared::Services::PlayerExperience::PlayerLevelService>().Experience(); }
};

TEST_F(TestersPanelTest, EachSwitchHoldsInEverySceneUntilItIsSwitchedOff) {
  float health = Stat(StatId::HealthMax), speed = Stat(StatId::MoveSpeed), damage = Stat(StatId::DamageRangeMax);
  Text mercenary = Get<Backend::Shared::Services::Mercenaries::MercenariesService>().Team().at(0).Id;
  // The numbers are differences from the values read before the first switch. The hero's health
  // has to be full either way, while of the team only the maximum grows.
  auto expect = [&](bool isOn) {
    EXPECT_EQ(Stat(StatId::HealthMax), health + (isOn ? 1'000'000 : 0));
    EXPECT_EQ(Health("Hero"), Stat(StatId::HealthMax));
    EXPECT_EQ(Stat(StatId::MoveSpeed), speed + (isOn ? 10 : 0));
    EXPECT_EQ(Stat(StatId::DamageRangeMax), damage + (isOn ? 1000 : 0));
    EXPECT_EQ(Get<Units::UnitsService>().GetStats(mercenary)[StatId::HealthMax].Value() > 1'000'000, isOn);
    EXPECT_LT(Health(mercenary), 1'000'000) << "the team is not refilled";
  };
  // Each tap flips a switch, so the same call turns all four on the first time and off the second
  // time.
  auto turnAll = [&] {
    PullOut();
    for (const char* control : {"ImmortalHero", "ImmortalTeam", "Speed", "Damage"}) Tap(control);
    TakePicture("panel-switches");
    PushBack();
  };
  expect(false);
  turnAll();
  expect(true);

  // The whole game starts anew here, and no switch is touched before the next check, so their
  // state has to outlast the game and not just a scene.
  _game.reset();
  _game.emplace();
  ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
  Run(0.5f);
  expect(true);

  PullOut();
  Tap("Log");
  Run(0.1f);
  TakePicture("panel-log-of-the-start");
  Tap("Log");
  Fill("Dungeon", "crypt_2");
  Tap("EnterDungeon");
  ASSERT_TRUE(RunUntil([this] { return Scenes::MainName() == "Dungeon" && IsHeroThere(); }));
  Run(1);
  expect(true);
  turnAll();
  expect(false);
}

TEST_F(TestersPanelTest, EachButtonDoesWhatItSaysInTownAndInADungeon) {
  // Amounts are compared with those read just before the tap, so it doesn't matter what a scene
  // already holds. A failed ASSERT_EQ leaves only this lambda and not the test, but it does so
  // before back() is asked for the new thing.
  auto tryAll = [this](Rarity rarity) {
    Fill("Chest", "TestChest");
    Tap("PutChest");
    EXPECT_EQ(ChestsBeforeHero(), 1);

    Fill("Gear", "sword");
    Fill("GearLevel", "7");
    ChooseRarity(rarity);
    size_t things = Ground().size();
    Tap("DropGear");
    ASSERT_EQ(Ground().size(), things + 1);
    EXPECT_EQ(Ground().back().Data->GeneratedItemData->TemplateId, "sword");
    EXPECT_EQ(Ground().back().Rarity(), rarity);

    Fill("Experience", "12");
    int32_t experience = Experience();
    Tap("AddExperience");
    EXPECT_EQ(Experience(), experience + 12);

    Fill("Unit", "Wolf");
    Fill("UnitMind", "Melee");
    Fill("UnitCount", "3");
    size_t units = UnitsCount();
    Tap("CallUnits");
    EXPECT_EQ(UnitsCount(), units + 3);
    TakePicture(fmt::format("panel-used-{}", Scenes::MainName()));
  };
  PullOut();
  Tap("ImmortalHero");
  tryAll(Rarity::Epic);
  Fill("Dungeon", "cellar_2");
  Tap("EnterDungeon");
  ASSERT_TRUE(RunUntil([this] { return Scenes::MainName() == "Dungeon" && IsHeroThere(); }));
  Run(1);
  PullOut();
  // Another rarity than in town, so that a choice left over from the first round would not pass.
  tryAll(Rarity::Rare);
}

TEST_F(TestersPanelTest, AKeyAddsSeasonPointsWhileThePanelIsOut) {
  auto& season = Get<Backend::Shared::Services::BattlePass::BattlePassService>();
  int32_t points = season.CurrentPointsCount();
  // The same key is tried three times: with the panel in it does nothing, in a field it is a
  // letter, and only after Enter has ended the typing does it add points.
  Press(Key::P);
  EXPECT_EQ(season.CurrentPointsCount(), points);
  PullOut();
  Tap("Unit");
  Press(Key::P);  // a letter of a name
  Press(Key::Enter);
  EXPECT_EQ(season.CurrentPointsCount(), points);
  Press(Key::P);
  EXPECT_GT(season.CurrentPointsCount(), points);
}

TEST_F(TestersPanelTest, WhatMakesNoSenseDoesNothingAndTheLogSaysWhy) {
  _subscriptions.End();  // logged warnings and errors are expected
  std::string complaints;
  Log::OnLine().Subscribe(_subscriptions, [&](const LogLine& line) {
    // Any kind above Warning fails the test, while warnings are gathered for the cases to search.
    EXPECT_LE(line.Kind, LogKind::Warning) << line.Text;
    if (line.Kind == LogKind::Warning) complaints += line.Text;
  });
  PullOut();
  struct Case {
    std::map<std::string, std::string> Fields;
    const char* Button;
    const char* Complaint;
  };
  // Each case spoils one entry and keeps the others sound: "high" is no level though "sword" is
  // known, and "scythe" is unknown though 1 is a level. The warning has to name the field whose
  // text is no number, or else the name that nobody knows.
  for (const Case& each : std::vector<Case>{
           {{{"Dungeon", "moon_1"}}, "EnterDungeon", "moon_1"},
           {{{"Gear", "sword"}, {"GearLevel", "high"}}, "DropGear", "GearLevel"},
           {{{"Gear", "scythe"}, {"GearLevel", "1"}}, "DropGear", "scythe"},
           {{{"Unit", "Wolf"}, {"UnitCount", "many"}}, "CallUnits", "UnitCount"},
           {{{"Unit", "Unicorn"}, {"UnitCount", "2"}}, "CallUnits", "Unicorn"},
           {{{"Experience", "-"}}, "AddExperience", "Experience"},
       }) {
    SCOPED_TRACE(each.Complaint);
    for (const auto& [field, text] : each.Fields) Fill(field, text);
    // Whatever was logged during the typing is dropped, so that only the button's own warning
    // counts.
    complaints.clear();
    auto before = std::tuple(UnitsCount(), Ground().size(), Experience(), Scenes::MainName());
    Tap(each.Button);
    EXPECT_EQ(before, std::tuple(UnitsCount(), Ground().size(), Experience(), Scenes::MainName()));
    EXPECT_NE(complaints.find(each.Complaint), std::string::npos) << complaints;
  }
  Tap("Log");
  Run(0.2f);
  TakePicture("panel-log");
}

TEST_F(TestersPanelTest, OnlyASwiftSwipeFromTheCornerPullsItOutAndPressesNothing) {
  auto& builder = Get<UIBuilder::UIBuilderService>();
  Swipe({0.97f, 0.4f, 0.97f});  // begins and ends on a round button
  EXPECT_FALSE(IsOut());
  EXPECT_FALSE(builder.IsAnyWindowOpened());
  // With 0.6 of the width this swipe is longer than the 0.57 of PullOut and lasts as long, but it
  // begins at 0.9 instead of 0.97, too far from the corner.
  Swipe({0.9f, 0.3f});
  EXPECT_FALSE(IsOut());
  PullOut();
  EXPECT_TRUE(IsOut());
  EXPECT_FALSE(builder.IsAnyWindowOpened());
  PushBack();
  EXPECT_FALSE(IsOut());
}

TEST_F(TestersPanelTest, WhoIsNoTesterFindsItInNoScene) {
  using Core::ContextType;
  PlayWithoutTools();
  for (auto [type, scene] : {std::pair(ContextType::Hub, "Hub"),
                             {ContextType::Dungeon, "Dungeon"},
                             {ContextType::Arena, "Arena"},
                             {ContextType::Uterus, "Uterus"}}) {
    SCOPED_TRACE(scene);
    if (type != ContextType::Hub) _game->SwitchContext(type, {});
    // The scene's name is checked too, since the hero of the scene before may still be there right
    // after the switch.
    ASSERT_TRUE(RunUntil([&, scene = scene] { return Scenes::MainName() == scene && IsHeroThere(); }));
    Run(0.5f);
    PullOut();
    EXPECT_FALSE(Scenes::FindFirst<Debug::SlidingPanel>());
  }
}

}  // namespace
}  // namespace Wiring
