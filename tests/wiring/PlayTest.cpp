/*
 * Plays the town from the outside, with a finger on the screen and frames of fixed length, and
 * checks walking, sight, paths, talk, equipment, fighting, death and leaving. Press, Release and
 * Tap work on named elements of the interface, and WalkTo steers with the stick; Run and RunUntil
 * are what lets time pass, so nothing moves between two calls of them. Services come from the
 * current context through Get. Enemies supplies simple opponents, who act when a test calls Think.
 */
#include <numeric>

#include "backend/NetworkTypesExtensions.h"
#include "engine/input/Fingers.h"
#include "engine/navigation/Navigation.h"
#include "engine/scene/Scenes.h"
#include "items/PlayerInventory.h"
#include "RunningGame.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "ui/dialogs/AcceptWindow.h"
#include "units/camera/CameraController.h"
#include "units/combat/DeathService.h"
#include "units/dialogs/DialogsController.h"
#include "units/hero/JoystickPlayerInput.h"

namespace Wiring {
namespace {

using namespace Features;

/// Plays the game as a player does, with fingers on the screen.
class PlayTest : public RunningGame {
protected:
  void SetUp() override {
    ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
    Run(0.5f);
  }

  static void Run(float seconds) {
    // Time of the game, not of the clock on the wall: Run(0.1f) is about five frames, however long
    // they take to compute.
    for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
  }
  /// Lets the game go on until something is so, and says whether it came to be.
  static bool RunUntil(const std::function<bool()>& isSo, float atMost = 20) {
    // The condition is asked before each frame and once more at the end. One that already holds
    // costs no frame, and one with side effects, such as Think, acts once more than there are
    // frames.
    for (float time = 0; time < atMost && !isSo(); time += 0.02f) Frame::Run(0.02);
    return isSo();
  }

  void Press(const std::string& element) {
    auto point = UserInterface::FindPoint(element, {0, 0});
    // A failure here leaves this method alone; the test that called it goes on.
    ASSERT_TRUE(point) << element;
    _finger = *point;
    Fingers::Down(Fingers::Source::Screen, 1, _finger);
  }
  void Release() { Fingers::Up(Fingers::Source::Screen, 1, _finger); }

  void Tap(const std::string& element) {
    Press(element);
    Run(0.1f);
    Release();
    Run(0.1f);
  }

  /// Pushes the stick towards a place until the hero is near it.
  void WalkTo(Vector3 place, float distance) {
    Press("JoystickRect");
    Run(0.04f);
    EXPECT_TRUE(RunUntil([&] {
      Vector3 way = place - Hero().Position();
      // The stick is pushed 80 from where it was pressed, with x and z of the world as x and y of
      // the screen: a place 3 to the side and 4 ahead gives (48, 64). _finger keeps the starting
      // point, so each push is measured from there.
      Fingers::Move(Fingers::Source::Screen, 1, _finger + Normalize(Vector2(way.x, way.z)) * 80.0f);
      return glm::length(OnGround(way)) < distance;
    }));
    Release();
    Run(0.04f);
  }

  template <class T>
  T& Get() {
    // What this returns belongs to the context of the moment. After a switch, ask again rather
    // than keep an old reference.
    return _game->CurrentContext()->GetContainer().Resolve<T>();
  }
  bool IsHeroThere() {
    // The joystick is looked for first, so while a scene has none the units are not asked for at
    // all.
    return Scenes::FindFirst<Player::UIJoystick>() && Get<Units::UnitsService>().GetUnitSpawned("Hero");
  }
  Transform& Hero() { return Get<Units::UnitsService>().GetUnitView("Hero").GetTransform(); }

  Vector2 _finger{0};
};

TEST_F(PlayTest, TheHeroWalksThroughTheTownAndTheCameraStaysWithHim) {
  TakePicture("town-1-start");
  int stage = 2;
  for (Vector3 place : {Vector3(6, 0, -4), Vector3(4, 0, 9), Vector3(0, 0, 17)}) {
    WalkTo(place, 0.5f);
    TakePicture(fmt::format("town-{}", stage++));
  }
  Vector3 end = Hero().Position();
  Run(1);
  TakePicture("town-5-stand");
  // Compared exactly: once the stick is let go, the hero may not drift even a little within a
  // second.
  EXPECT_EQ(Hero().Position(), end);
  EXPECT_LT(glm::distance(Player::CameraController::CurrentCamera()->GetTransform().Position(), end), 10);
}

TEST_F(PlayTest, NoHouseHidesTheHero) {
  StartDrawing();
  auto& hero = Get<Units::UnitsService>().GetUnitView("Hero");
  ASSERT_TRUE(hero.Agent().Warp({-15.8f, 0, -7.4f}));
  Run(1);
  TakePicture("behind-a-house");
  auto draw = [] {
    Graphics::DrawFrame();
    return Graphics::Read().Pixels();
  };
  std::vector<Pixel> with = draw();
  // He is made invisible but stays where he is, and no frame runs between the two pictures, so
  // whatever differs is his doing.
  for (Renderer* part : hero.GetObject().FindAllInChildren<Renderer>()) part->SetEnabled(false);
  std::vector<Pixel> without = draw();
  // Counts the places where the pictures differ: each unequal pair adds 1, so a, b, c against a,
  // x, y gives 2.
  int changed = std::inner_product(with.begin(), with.end(), without.begin(), 0, std::plus(), std::not_equal_to());
  EXPECT_GT(changed, 1000) << "pixels show him";
}

TEST_F(PlayTest, EveryPlaceInTownCanBeReachedAndNobodyGetsLostOutside) {
  auto distanceLeft = [&](Vector3 place) {
    NavPath path;
    Navigation::FindPath(Hero().Position(), place, path);
    // How far the end of the path stays from the goal. No path at all counts as 1000, which fails
    // the places in town and satisfies those outside.
    return path.Corners.empty() ? 1000 : glm::distance(path.Corners.back(), place);
  };
  float reach = Get<Network::Shared::Configs::Player::PlayerConfig>().InteractionRange;
  for (const auto& place : Get<Network::Shared::Configs::Hub::HubSpawnConfig>().SpawnPoints)
    EXPECT_LT(distanceLeft(Network::AsEngineVector(place.Position)), reach) << place.Id.View();
  for (Vector3 outside : {Vector3(0, 0, -36), {36, 0, 0}, {0, 0, 36}, {-36, 0, 0}}) EXPECT_GT(distanceLeft(outside), 4);
}

/// Imps who come to the hero from all sides, three at a time, and strike, which is all that they need for a fight.
class Enemies {
public:
  Enemies(Units::UnitsService& units, Player::AttackController& attacks, const char* name, int count)
      : _units(units), _attacks(attacks), _name(name), _toCome(count) {}

  int CountLeft() const {
    // Those still to come plus those who came and live, so it reaches 0 when all have come and
    // died.
    return _toCome + int(std::ranges::count_if(_ids, [this](const auto& id) { return IsAlive(id); }));
  }

  void Think() {
    Transform& hero = _units.GetUnitView("Hero").GetTransform();
    if (!IsAlive("Hero")) return;
    // What remains after taking away _toCome is the number alive on the field. One joins per call,
    // so an empty field is filled to three within three calls.
    if (_toCome > 0 && CountLeft() - _toCome < 3) Come(hero.Position());
    for (const UnitId& id : _ids) {
      if (!IsAlive(id)) continue;
      auto& view = _units.GetUnitView(id);
      if (glm::distance(view.GetTransform().Position(), hero.Position()) > 1.5f) {
        view.Agent().SetDestination(hero.Position());
      } else {
        // He stops before he strikes; otherwise he would still follow the path of an earlier call.
        view.Agent().ResetPath();
        _attacks.Attack(id, "Hero", nullptr, nullptr);
      }
    }
  }

private:
  using UnitId = Units::UnitId;

  bool IsAlive(const UnitId& id) const { return _units.GetRuntimeStats(id).Alive().Value(); }
  void Come(Vector3 hero) {
    // Each comes from 6 away, at an angle that turns by 140 degrees from one to the next: with 10
    // to come it is 1400, which is 320, then 1260, which is 180. The count has gone down before
    // the name is made, so the first of ten imps is "imp9" and no name comes twice.
    Vector3 way = FromEuler({0, 140.0f * float(_toCome--), 0}) * Vector3(0, 0, 6);
    _units.Spawn(_ids.emplace_back(fmt::format("{}{}", _name, _toCome)), "Imp", hero + way, {0, 180, 0});
  }

  Units::UnitsService& _units;
  Player::AttackController& _attacks;
  const char* _name;
  int _toCome;
  // The dead stay in the list and are passed over by IsAlive.
  std::vector<UnitId> _ids;
};

TEST_F(PlayTest, PeopleTellTheHeroWhatTheyHaveToSay) {
  auto& dialogs = Get<Dialogs::DialogsController>();
  auto& builder = Get<UIBuilder::UIBuilderService>();
  EXPECT_FALSE(dialogs.StartDialogWith("Hero", [] {})) << "he says nothing himself";
  WalkTo(Get<Units::UnitsService>().GetUnitView("baker").GetTransform().Position(), 1.6f);
  Run(0.2f);
  TakePicture("talk-1-near");
  Tap("Interaction");
  Run(2);
  TakePicture("talk-2");
  EXPECT_TRUE(builder.IsAnyWindowOpened());
  // Nothing is tapped in the meantime: the talk has to run to its end and close its window by
  // itself.
  EXPECT_TRUE(RunUntil([&] { return !builder.IsAnyWindowOpened(); }, 60));

  // What a quest adds comes first.
  auto added = std::make_shared<const Dialogs::DialogData>();
  dialogs.AddDialog("baker", added);
  bool isOver = false;
  EXPECT_TRUE(dialogs.StartDialogWith("baker", [&] { isOver = true; }));
  // No frame runs after the start, so the callback must have been called within StartDialogWith
  // itself.
  EXPECT_TRUE(isOver) << "nothing to say is said at once";
  dialogs.RemoveDialog("baker", added);
}

TEST_F(PlayTest, WhatTheHeroWearsIsSeenAndCounts) {
  auto hero = Get<Units::UnitsService>().GetUnitInstance("Hero");
  auto& inventory = Get<Backend::Shared::Services::Inventory::PlayerInventoryService>();
  const auto& damage = hero.Stats[Units::StatId::DamageMax];
  // A copy of the value, while damage refers to the living stat and shows each change below.
  float armed = damage.Value();
  ASSERT_EQ(hero.View.AttachedViews.size(), 1u) << "a new hero holds a sword";

  Backend::Shared::Operations::DragItemOperation putAway;
  putAway.StartPosition = inventory.EquipmentController().Items().front().Position();
  putAway.EndPosition = Network::Shared::Configs::Items::Positions::CellInventoryPosition{{3, 2}};
  putAway.StartUnit = putAway.EndUnit = "Hero";
  Get<Network::IBackendService>().ProcessSharedOperation(putAway);
  EXPECT_TRUE(hero.View.AttachedViews.empty());
  EXPECT_LT(damage.Value(), armed);

  // The same drag backwards: from the cell to the place where the sword was worn.
  std::swap(putAway.StartPosition, putAway.EndPosition);
  Get<Network::IBackendService>().ProcessSharedOperation(putAway);
  EXPECT_EQ(hero.View.AttachedViews.size(), 1u);
  EXPECT_EQ(damage.Value(), armed);
}

TEST_F(PlayTest, TheHeroFightsTenEnemiesDiesAndComesBack) {
  auto& units = Get<Units::UnitsService>();
  auto& health = units.GetRuntimeStats("Hero")[Units::RuntimeStatId::Health];
  Enemies enemies(units, Get<Player::AttackController>(), "imp", 10);
  // Held down until the fight is won, so the hero goes on attacking without further taps.
  Press("Attack");
  int frame = 0;
  RunUntil(
      [&] {
        enemies.Think();
        if (health.Value() < 0.3f * health.MaxValue()) health.Set(health.MaxValue());  // as if he drank a potion
        // A picture every tenth frame. The number has already gone up when it is used, so they are
        // called 001, 011 and so on to 391, forty in all.
        if (frame++ % 10 == 0 && frame < 400) TakePicture(fmt::format("fight-{:03}", frame));
        return enemies.CountLeft() == 0;
      },
      120);
  EXPECT_EQ(enemies.CountLeft(), 0);
  Release();
  TakePicture("fight-won");

  // Another name than before, because the ids of the fallen imps are taken.
  Enemies avengers(units, Get<Player::AttackController>(), "avenger", 3);
  health.Set(10);
  ASSERT_TRUE(RunUntil([&] {
    avengers.Think();
    return !units.GetRuntimeStats("Hero").Alive().Value();
  }));
  auto findWindow = [] { return Scenes::FindFirst<UniversalAccept::AcceptWindow>(); };
  Run(1);
  TakePicture("death-1");
  // The window must not come at once: a second after the death it is still missing, and the wait
  // below has to bring it.
  EXPECT_FALSE(findWindow());
  ASSERT_TRUE(RunUntil(findWindow));
  Run(0.5f);
  TakePicture("death-2-window");
  Tap("Accept");
  // Asks for the units again instead of using the reference from above, which belongs to the
  // context before the return.
  EXPECT_TRUE(
      RunUntil([this] { return IsHeroThere() && Get<Units::UnitsService>().GetRuntimeStats("Hero").Alive().Value(); }));
  Run(1);
  TakePicture("death-3-back");
}

TEST_F(PlayTest, WhoLeavesWhileHeFallsIsNotAskedInTheNextScene) {
  Get<Death::DeathService>().KillUnit(nullptr, "Hero", nullptr, false);
  // Long enough to be falling, but too short for the window, as the test above shows. The three
  // seconds after the switch give a forgotten window time to appear.
  Run(1);
  _game->SwitchContext(Core::ContextType::Hub, {});
  Run(3);
  EXPECT_TRUE(IsHeroThere());
  EXPECT_FALSE(Scenes::FindFirst<UniversalAccept::AcceptWindow>());
}

}  // namespace
}  // namespace Wiring
