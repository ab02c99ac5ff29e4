/*
 * Plays system events into the input code and compares, frame by frame, the fingers it reports.
 * Touch and Press only raise events; their effect shows once NextFrame has run a frame and read
 * Fingers::Now. Keys tied to a named element act as a finger too, at the position a lookup
 * function gives for that element, or not at all if it gives none. Focus and fingers are static
 * state shared by all tests, so TearDown has to restore them.
 */
#include "engine/input/Input.h"

#include <gtest/gtest.h>

#include "engine/input/Fingers.h"
#include "engine/input/Keys.h"
#include "engine/input/Pointer.h"
#include "engine/platform/Application.h"

using namespace Engine;

namespace {

/// Plays the player and writes down what each frame sees, as "1 Down 10,20".
class InputTest : public testing::Test {
protected:
  void TearDown() override {
    Application::SetFocus(true);
    Fingers::SetMultiTouch(true);
    Fingers::CancelAll();
    // A cancelled finger is still reported for a frame, so a few frames pass before the next test
    // begins.
    for (int i = 0; i < 4; i++) Frame::Run(0.02);
  }

  void Touch(TouchKind kind, int64_t finger, Vector2 position = {}) {
    SystemEvents::Touched().Raise({finger, kind, position});
  }
  void Press(Key key, bool isDown = true) { SystemEvents::KeyChanged().Raise({key, isDown}); }

  std::string NextFrame() {
    Frame::Run(0.02);
    // The number of the phase picks the name, so the order has to match the enum.
    static constexpr const char* names[] = {"Down", "Held", "Up", "Cancelled"};
    std::string text;
    for (const Finger& finger : Fingers::Now()) {
      // Ids are shown relative to the smallest one seen in this test, so its first finger reads as
      // 1 whatever its real id.
      _firstId = std::min(_firstId, finger.Id);
      text += fmt::format("{}{} {} {},{}", text.empty() ? "" : "; ", finger.Id - _firstId + 1,
                          names[static_cast<int>(finger.Phase)], finger.Position.x, finger.Position.y);
    }
    return text;
  }

  bool _isShown = true;  // whether the stick can be pressed
  Input _input;
  int _firstId = std::numeric_limits<int>::max();
};

TEST_F(InputTest, ATapBetweenTwoFramesIsSeenWithBothEnds) {
  Touch(TouchKind::Down, 7, {10, 20});
  Touch(TouchKind::Move, 7, {11, 20});
  Touch(TouchKind::Move, 7, {12, 20});
  Touch(TouchKind::Up, 7, {13, 20});
  Touch(TouchKind::Down, 7, {50, 20});
  EXPECT_EQ(NextFrame(), "1 Down 10,20; 2 Down 50,20");
  EXPECT_TRUE(Pointer::WentDown());
  // A finger shows one phase per frame: the two moves shrink to the last one, 12, and the Up waits
  // another frame. The second Down reuses the system's number 7 and still becomes a new finger.
  EXPECT_EQ(NextFrame(), "1 Held 12,20; 2 Held 50,20");
  EXPECT_EQ(NextFrame(), "1 Up 13,20; 2 Held 50,20");
  EXPECT_EQ(NextFrame(), "2 Held 50,20");
  EXPECT_FALSE(Pointer::IsDown()) << "the second finger does not take over";
}

TEST_F(InputTest, WithoutMultiTouchOneFingerCountsWhereverOthersRest) {
  for (int64_t finger : {1, 2}) Touch(TouchKind::Down, finger, {finger, 0});
  EXPECT_EQ(NextFrame(), "1 Down 1,0; 2 Down 2,0");
  Fingers::SetMultiTouch(false);
  EXPECT_EQ(NextFrame(), "1 Cancelled 1,0; 2 Cancelled 2,0");
  for (int64_t finger : {3, 4}) Touch(TouchKind::Down, finger, {finger, 0});
  // Fingers 1 and 2 were never lifted, yet they do not keep 3 from counting; 4 comes second and is
  // ignored.
  EXPECT_EQ(NextFrame(), "3 Down 3,0");
  Touch(TouchKind::Up, 3, {3, 5});
  EXPECT_EQ(NextFrame(), "3 Up 3,5");
  Touch(TouchKind::Move, 1, {9, 9});
  Touch(TouchKind::Move, 4, {9, 9});
  EXPECT_EQ(NextFrame(), "") << "an ignored finger stays ignored";
  Touch(TouchKind::Down, 5, {5, 5});
  // Only a fresh touch takes the free place, although 1 and 4 still rest on the screen.
  EXPECT_EQ(NextFrame(), "4 Down 5,5");
  Touch(TouchKind::Up, 5, {5, 5});
  Touch(TouchKind::Down, 6, {6, 6});
  EXPECT_EQ(NextFrame(), "4 Up 5,5") << "two fingers in one frame";
  // Finger 6 came down in the frame in which 5 went up, so it waits one frame and the two never
  // overlap.
  EXPECT_EQ(NextFrame(), "5 Down 6,6");
}

TEST_F(InputTest, LosingTheFocusTakesAllFingersAway) {
  int changes = 0;
  Subscriptions subscriptions;
  Application::FocusChanged().Subscribe(subscriptions, [&](bool) { changes++; });
  Touch(TouchKind::Down, 1, {1, 1});
  Press(Key::W);
  NextFrame();
  Application::SetFocus(false);
  // Repeats the same state and must not raise FocusChanged again, hence one change at the end.
  Application::SetFocus(false);
  EXPECT_EQ(NextFrame(), "1 Cancelled 1,1");
  EXPECT_FALSE(Keys::IsDown(Key::W));
  Touch(TouchKind::Up, 1);
  EXPECT_EQ(NextFrame(), "");
  EXPECT_EQ(changes, 1);
}

TEST_F(InputTest, KeysOfOneElementAddUpToOneFingerBesideTheMouse) {
  // W and D share "Stick", so their offsets are added before the lookup doubles them and adds them
  // to the middle at (100, 100).
  _input.SetKeyFingers(KeyFingers({{Key::W, "Stick", {0, 10}}, {Key::D, "Stick", {10, 0}}, {Key::Space, "Attack", {}}},
                                  [this](const std::string& element, Vector2 offset) -> std::optional<Vector2> {
                                    if (element == "Attack") return Vector2(500, 100);
                                    return _isShown ? std::optional(Vector2(100, 100) + offset * 2.0f) : std::nullopt;
                                  }));
  Press(Key::W);
  // The finger lands in the middle without an offset and moves out a frame later: W and D make
  // (10, 10), which gives 120,120.
  EXPECT_EQ(NextFrame(), "1 Down 100,100");
  Press(Key::D);
  Touch(TouchKind::Down, 1, {7, 7});
  EXPECT_EQ(NextFrame(), "1 Held 120,120; 2 Down 7,7");
  EXPECT_EQ(Pointer::Position(), Vector2(7, 7)) << "the player points with the mouse";
  Press(Key::W, false);
  Press(Key::Space);
  // Pressed and released between two frames, and still seen as Down.
  Press(Key::Space, false);
  EXPECT_EQ(NextFrame(), "1 Held 120,100; 2 Held 7,7; 3 Down 500,100");
  Keys::BeginWriting();
  EXPECT_EQ(NextFrame(), "1 Up 120,100; 2 Held 7,7; 3 Up 500,100") << "written letters press nothing";
  Keys::EndWriting();
  // D was held all the while, so it presses again as a new finger that starts in the middle.
  EXPECT_EQ(NextFrame(), "2 Held 7,7; 4 Down 100,100");
  _isShown = false;
  // An element that can no longer be pressed cancels its finger, where a released key would end it
  // with Up.
  EXPECT_EQ(NextFrame(), "2 Held 7,7; 4 Cancelled 100,100");
}

TEST_F(InputTest, AHeldKeyPressesNothingThatTakesThePlaceOfItsElement) {
  // One key serves two elements, of which only one has a position at a time: Skip while _isShown
  // is true, Talk otherwise.
  _input.SetKeyFingers(KeyFingers({{Key::E, "Skip", {}}, {Key::E, "Talk", {}}},
                                  [this](const std::string& element, Vector2) -> std::optional<Vector2> {
                                    if (_isShown != (element == "Skip")) return std::nullopt;
                                    return _isShown ? Vector2(1, 1) : Vector2(2, 2);
                                  }));
  Press(Key::E);
  EXPECT_EQ(NextFrame(), "1 Down 1,1");
  _isShown = false;
  EXPECT_EQ(NextFrame(), "1 Cancelled 1,1");
  // E is still held from Skip, so Talk, now in its place, is not pressed; that takes a fresh
  // press, as at the end.
  EXPECT_EQ(NextFrame(), "");
  _isShown = true;
  EXPECT_EQ(NextFrame(), "2 Down 1,1") << "something only lay over it";
  Press(Key::E, false);
  NextFrame();
  _isShown = false;
  Press(Key::E);
  EXPECT_EQ(NextFrame(), "3 Down 2,2");
}

}  // namespace
