/*
 * Checks by the drawn pixels that the graphics settings work: a tap in the settings window must
 * change the very next picture and be remembered by a new game, and random mixtures of settings
 * must not spoil the picture. Look draws the world and reads it back, Choose taps a button, and
 * Brightness boils a picture down to one number. The settings, the time scale and the frame rate
 * are static and outlive the game, so the destructor sets them back for the tests that follow.
 */
#include "engine/render/Camera.h"
#include "engine/tasks/Clock.h"
#include "PlayedGame.h"
#include "rendering/GraphicsLevel.h"
#include "rendering/GraphicsSettings.h"
#include "ui/camera/IGameCamera.h"
#include "ui/settings/SettingsWindow.h"

namespace Wiring {
namespace {

class PictureSettingsTest : public PlayedGame {
protected:
  void SetUp() override {
    StartDrawing();
    PlayedGame::SetUp();
  }
  ~PictureSettingsTest() override {
    Clock::SetTimeScale(1);
    Rendering::ApplyLevel(Rendering::GraphicsLevel::High);
    Application::SetTargetFrameRate(0);
  }

  /// The world without the user interface.
  static TextureData Look() {
    // Without this the tapped button itself would change the picture, and every choice would seem
    // to work.
    Graphics::SetOverlays({});
    Graphics::DrawFrame();
    return Graphics::Read();
  }
  static int Brightness(const TextureData& picture) {
    int64_t sum = 0;
    for (Pixel pixel : picture.Pixels()) sum += pixel.R + pixel.G + pixel.B;
    // The mean over pixels and colours: a picture full of (30, 60, 90) gives 60. It needs at least
    // one pixel.
    return static_cast<int>(sum / 3 / int64_t(picture.Pixels().size()));
  }

  /// Taps a choice of the settings window.
  void Choose(const std::string& choice) {
    auto* window = Scenes::FindFirst<Features::Settings::SettingsWindow>();
    ASSERT_TRUE(window);
    Transform* button = window->GetTransform().Find("Panel/Sheet/" + choice);
    ASSERT_TRUE(button) << choice;
    auto corners = RectTransform::Of(button->GetObject()).WorldCorners();
    // Corners 0 and 2 lie opposite each other, so half their sum is the middle of the button.
    Vector2 middle = (corners[0] + corners[2]) / 2.0f;
    Fingers::Down(Fingers::Source::Screen, 1, middle);
    Run(0.04f);
    Fingers::Up(Fingers::Source::Screen, 1, middle);
    Run(0.04f);
    EXPECT_TRUE(button->Find("Active")->GetObject().IsActive()) << choice;
  }
};

TEST_F(PictureSettingsTest, ATapChangesTheNextFrameAndHoldsAfterARestart) {
  Screen::Set(ScreenSize, 400);  // a phone's
  Tap("Settings");
  Run(0.5f);
  // Puts each setting on the side opposite to the one chosen below, so that every later tap is a
  // real change.
  for (const char* choice : {"Resolution/High", "Sharpening/Off", "Bloom/Off", "Upscaling/Off", "Smoothing/Off"})
    Choose(choice);
  Clock::SetTimeScale(0);  // nothing else may change the picture
  Run(0.04f);
  for (const char* choice : {"Bloom/On", "Smoothing/On", "Sharpening/On", "Resolution/Low", "Upscaling/On"}) {
    TextureData before = Look();
    // Two pictures with no change between them must be equal, or the difference after the tap
    // would prove nothing.
    EXPECT_EQ(before.Pixels(), Look().Pixels());
    Choose(choice);
    EXPECT_NE(before.Pixels(), Look().Pixels()) << choice;
  }
  Choose("Frames/Medium");
  EXPECT_EQ(Application::TargetFrameRate(), 60);

  _game.reset();
  Clock::SetTimeScale(1);
  // Overwrites the static settings between the two games, so that the values checked below have to
  // come from the store and are not just left over.
  Rendering::ApplyLevel(Rendering::GraphicsLevel::High);
  StoredSettings::Open(_user.Path);
  _game.emplace();
  EXPECT_EQ(GraphicsSettings::RenderScale, 0.4f);
  EXPECT_TRUE(GraphicsSettings::UseUpscaler && GraphicsSettings::EnableSharpFilter);
  EXPECT_EQ(GraphicsSettings::FPS, 60);
}

/// As many changes as CHANGES in the environment says, for a long run by hand.
TEST_F(PictureSettingsTest, WhateverChangesThePictureStaysWhole) {
  const char* changes = std::getenv("CHANGES");
  // 25 rounds without CHANGES; a text that is no number gives 0 and so no round at all.
  for (int i = 0; i < (changes ? std::atoi(changes) : 25); i++) {
    // Despite its name it does not turn the setting over but draws a new value, which may be the
    // old one.
    auto flip = [](bool& setting) { setting = Random::Range(0, 2) == 0; };
    for (bool* setting : {&GraphicsSettings::EnableBloom, &GraphicsSettings::EnableDoF, &GraphicsSettings::EnableFXAA,
                          &GraphicsSettings::EnableSharpFilter, &GraphicsSettings::EnableSSAO,
                          &GraphicsSettings::UseUpscaler, &GraphicsSettings::EnableEnvironmentInstancing})
      flip(*setting);
    GraphicsSettings::RenderScale = Random::Range(0.3f, 1.0f);
    Screen::Set({Random::Range(200, 900), Random::Range(200, 600)}, 400);
    // In rounds 9, 19 and so on the scene is built anew under the settings just drawn.
    if (i % 10 == 9) {
      _game->SwitchContext(Core::ContextType::Hub, {});
      Run(1);
      ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
    }
    // Fetched in each round, because a switch of the context may have brought another camera.
    Engine::Camera* camera = Get<Features::Camera::IGameCamera>().Camera();
    ASSERT_TRUE(camera);
    camera->ChainEnabled = true;
    Run(0.1f);
    int bright = Brightness(Look());
    camera->ChainEnabled = false;
    // The same moment is drawn with and without the chain. Effects may shift the mean brightness a
    // little, but a picture gone black or white would lie more than 16 away.
    EXPECT_NEAR(bright, Brightness(Look()), 16) << "change " << i;
  }
}

}  // namespace
}  // namespace Wiring
