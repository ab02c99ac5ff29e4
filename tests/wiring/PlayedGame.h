#pragma once
#include "core/context/User.h"
#include "engine/input/Fingers.h"
#include "engine/navigation/Navigation.h"
#include "engine/scene/Scenes.h"
#include "RunningGame.h"
#include "units/hero/UIJoystick.h"
#include "units/registry/UnitsService.h"

namespace Wiring {

using namespace Features;

/// The running game with a player's finger on its screen.
class PlayedGame : public RunningGame {
protected:
  using RunningGame::RunningGame;

  void SetUp() override {
    ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
    Run(0.5f);
  }

  /// Goes on as somebody whom the server calls no tester, at the place where the game begins.
  void PlayWithoutTools() {
    _game->GetContainer().Resolve<Core::User>().Type = 0;
    _game->SwitchContext(Core::ContextType::Hub, {});
    Run(0.1f);
    ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
    Run(0.5f);
  }

  static void Run(float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
  }
  /// Lets the game go on until something is so, and says whether it came to be.
  static bool RunUntil(const std::function<bool()>& isSo, float atMost = 20) {
    for (float time = 0; time < atMost && !isSo(); time += 0.02f) Frame::Run(0.02);
    return isSo();
  }

  void Press(const std::string& element) {
    auto point = UserInterface::FindPoint(element, {0, 0});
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

  /// Walks to a place that does not lie straight ahead.
  void Travel(Vector3 place, float distance) {
    NavPath path;
    Navigation::FindPath(Hero().Position(), place, path);
    ASSERT_EQ(path.Status, PathStatus::Complete);
    for (size_t i = 1; i + 1 < path.Corners.size(); i++) WalkTo(path.Corners[i], 0.4f);
    WalkTo(place, distance);
  }

  /// Brings the pressing finger over an element, in so many frames.
  void MoveTo(const std::string& element, int frames = 5) {
    auto point = UserInterface::FindPoint(element, {0, 0});
    ASSERT_TRUE(point) << element;
    Vector2 start = _finger;
    for (int frame = 1; frame <= frames; frame++) {
      _finger = Lerp(start, *point, float(frame) / float(frames));
      Fingers::Move(Fingers::Source::Screen, 1, _finger);
      Run(0.02f);
    }
  }
  /// Takes what lies at an element into the hand.
  void Grab(const std::string& element) {
    Press(element);
    Run(0.04f);
    Fingers::Move(Fingers::Source::Screen, 1, _finger += Vector2(20, 0));
    Run(0.04f);
  }
  /// Carries what lies at one element over others, and lets go over the last one.
  void Drag(const std::string& from, const std::vector<std::string>& over) {
    Grab(from);
    for (const std::string& element : over) MoveTo(element);
    Release();
    Run(0.06f);
  }

  /// Pushes the stick towards a place until the hero is near it.
  void WalkTo(Vector3 place, float distance) {
    Press("JoystickRect");
    Run(0.04f);
    EXPECT_TRUE(RunUntil([&] {
      Vector3 way = place - Hero().Position();
      Fingers::Move(Fingers::Source::Screen, 1, _finger + Normalize(Vector2(way.x, way.z)) * 80.0f);
      return glm::length(OnGround(way)) < distance;
    }));
    Release();
    Run(0.04f);
  }

  template <class T>
  T& Get() {
    return _game->CurrentContext()->GetContainer().Resolve<T>();
  }
  template <class TOperation>
  void Apply(const TOperation& operation) {
    Get<Network::IBackendService>().ProcessSharedOperation(operation);
  }
  bool IsIn(const std::string& scene) { return IsOpen(scene) && IsHeroThere(); }
  bool IsHeroThere() {
    return Scenes::FindFirst<Player::UIJoystick>() && Get<Units::UnitsService>().GetUnitSpawned("Hero");
  }
  Transform& Hero() { return Get<Units::UnitsService>().GetUnitView("Hero").GetTransform(); }

  Vector2 _finger{0};
};

}  // namespace Wiring
