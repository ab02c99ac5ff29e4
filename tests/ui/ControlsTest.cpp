#include "Screen.h"
#include "ui/controls/TabGroupWidget.h"

namespace Features::UIControls {
namespace {

using ControlsTest = ScreenTest;

TEST_F(ControlsTest, AHeldButtonTellsOnceAFrameUntilTheFingerIsGone) {
  Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(0);
  auto& image = SceneObject::Make("Button", &canvas.GetTransform()).Add<Image>();
  auto& button = image.GetObject().Add<AdvancedButton>();
  std::string told;
  Subscriptions subscriptions;
  button.Pressed.Subscribe(subscriptions, [&] { told += 'p'; });
  button.PointerDown.Subscribe(subscriptions, [&] { told += 'd'; });
  button.PointerUp.Subscribe(subscriptions, [&] { told += 'u'; });
  auto take = [&] { return std::exchange(told, ""); };

  Touch(FingerPhase::Down, {960, 540});
  RunFrames(3);
  Touch(FingerPhase::Up, {960, 540});
  RunFrames(3);
  EXPECT_EQ(take(), "pdpppu");

  // The player turns to something else.
  Touch(FingerPhase::Down, {960, 540});
  Touch(FingerPhase::Cancelled, {960, 540});
  RunFrames(3);
  EXPECT_EQ(take(), "pdu");

  // Switched off while it is held, and on again when the finger has gone.
  Touch(FingerPhase::Down, {960, 540});
  button.Interactable = false;
  Touch(FingerPhase::Up, {960, 540});
  button.Interactable = true;
  RunFrames(3);
  EXPECT_EQ(take(), "pd");
}

}  // namespace
}  // namespace Features::UIControls
