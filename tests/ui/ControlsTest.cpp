/*
 * Tests three controls with simulated touches: a button that reports while it is held, the click
 * sound of a button, and a group of tabs. What a control does is gathered into a string or looked
 * up in the scene, then compared as a whole, so that order and repetition count too.
 */
#include "engine/audio/AudioSource.h"
#include "Screen.h"
#include "ui/controls/TabGroupWidget.h"
#include "ui/sound/SoundSettings.h"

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
  // Empties the record as it is read, so each part of the test starts anew.
  auto take = [&] { return std::exchange(told, ""); };

  Touch(FingerPhase::Down, {960, 540});
  RunFrames(3);
  Touch(FingerPhase::Up, {960, 540});
  RunFrames(3);
  // The touch itself gives "pd", each of the three frames a further "p", and the release "u". The
  // three frames after it add nothing.
  EXPECT_EQ(take(), "pdpppu");

  // The player turns to something else.
  Touch(FingerPhase::Down, {960, 540});
  // A cancelled touch must end the hold like a release, though no frame has passed since it began.
  Touch(FingerPhase::Cancelled, {960, 540});
  RunFrames(3);
  EXPECT_EQ(take(), "pdu");

  // Switched off while it is held, and on again when the finger has gone.
  Touch(FingerPhase::Down, {960, 540});
  button.Interactable = false;
  // While the button is off the release is not reported, but it must still end the hold. Otherwise
  // the three frames below would add a "p" each.
  Touch(FingerPhase::Up, {960, 540});
  button.Interactable = true;
  RunFrames(3);
  EXPECT_EQ(take(), "pd");
}

TEST_F(ControlsTest, AClickIsHeardUnlessTheButtonOrTheSoundIsOff) {
  Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(0);
  auto& button = Instantiate(*Assets::Load<AdvancedButton>("Prefabs/UI/Look/Button"), canvas.GetTransform());
  auto isHeard = [&] {
    Click(button);
    auto* sound = Scenes::FindFirst<AudioSource>();
    // A click shows itself as an AudioSource in the scene. It is removed, and a frame is run, so
    // that the next click is not judged by the sound of this one.
    if (sound) sound->GetObject().Destroy();
    RunFrames(1);
    return sound != nullptr;
  };
  EXPECT_TRUE(isHeard());
  button.Interactable = false;
  EXPECT_FALSE(isHeard());
  button.Interactable = true;
  Sounds::SoundSettings::EnableSound.Set(false);
  EXPECT_FALSE(isHeard());
  // The setting is static and would otherwise stay off for later tests.
  Sounds::SoundSettings::EnableSound.Set(true);
}

TEST_F(ControlsTest, ATabShowsItsOwnAndHidesTheOthers) {
  Canvas& canvas = CanvasBuilder::BuildDefaultCanvas(0);
  auto& tabs = SceneObject::Make("Tabs", &canvas.GetTransform()).Add<TabGroupWidget>();
  std::vector<SceneObject*> pages;
  for (const char* name : {"Swords", "Bows", "Shared"}) pages.push_back(&SceneObject::Make(name));
  for (int i : {0, 1}) {
    auto& button = Instantiate(*Assets::Load<MercenaryButtonWidget>("Prefabs/UI/Look/Tab"), tabs.GetTransform());
    // The tabs lie 300 apart, so that a click on the middle of one does not land on the other.
    RectTransform::Of(button.GetObject()).SetAnchoredPosition({300.0f * static_cast<float>(i), 0});
    // Both tabs own the third page. Hiding the pages of the tab that is left must not hide the one
    // it shares with the tab that is chosen.
    tabs.Tabs.push_back({{*pages[i], *pages[2]}, button});
  }
  auto shown = [&] {
    std::string names;
    for (SceneObject* page : pages)
      if (page->IsActive()) names += page->Name() + " ";
    return names;
  };
  // Without any click, the first tab is the chosen one.
  tabs.RefreshSelection();
  EXPECT_EQ(shown(), "Swords Shared ");
  Click(*tabs.Tabs[1].SwitchButton);
  EXPECT_EQ(shown(), "Bows Shared ");
}

}  // namespace
}  // namespace Features::UIControls
