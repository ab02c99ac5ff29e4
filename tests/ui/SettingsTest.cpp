/*
 * Clicks through the settings window and checks three things after each choice: the value holds at
 * once, the pressed button is marked, and the choice outlives the window. The values are static,
 * so the window, the services and the tests all see the same ones. The test of the picture
 * settings also stores them in a temporary folder and reads them back as a new start would.
 */
#include "core/frame/WorldUpdate.h"
#include "engine/assets/StoredSettings.h"
#include "rendering/GraphicsSettings.h"
#include "Screen.h"
#include "TemporaryFolder.h"
#include "ui/settings/SettingsService.h"
#include "ui/sound/SoundSettings.h"

namespace Features::Settings {
namespace {

using Sounds::SoundSettings;

class SettingsTest : public ScreenTest {
protected:
  ~SettingsTest() override {
    // These settings are static and would otherwise carry a choice over into later tests.
    for (auto* setting : {&SoundSettings::EnableSound, &SoundSettings::EnableMusic}) setting->Set(true);
  }

  /// Opens the settings anew.
  Transform& Open() {
    _settings.OpenWindow();
    RunFrames(5);
    return Scenes::FindFirst<SettingsWindow>()->GetTransform();
  }
  static bool IsOn(Transform& window, const std::string& choice) {
    // Each button has a child "Active" as its mark, which is switched on for the current choice.
    return window.Find("Panel/Sheet/" + choice + "/Active")->GetObject().IsActive();
  }

  LocalizationService _texts{{}};
  SettingsService::SettingsConfig _config;
  // The order of these members matters: the graphics service is built from the world update, and
  // the settings service from both the graphics service and the builder that the base class has
  // made.
  EngineWrappers::WorldUpdate& _worldUpdate = SceneObject::Make("World Update").Add<EngineWrappers::WorldUpdate>();
  Rendering::GraphicsService _graphics{_worldUpdate};
  SettingsService _settings{*_builder, _graphics, _config, _texts};
};

TEST_F(SettingsTest, AChoiceHoldsAtOnceAndIsMarked) {
  Transform& window = Open();
  EXPECT_TRUE(IsOn(window, "Music/On"));
  Click(window.Find("Panel/Sheet/Music/Off")->GetObject().Get<Button>());
  EXPECT_FALSE(SoundSettings::EnableMusic.Value());
  // The rows must not influence each other: turning off the music leaves the sound and its mark as
  // they were.
  EXPECT_TRUE(SoundSettings::EnableSound.Value());
  EXPECT_TRUE(IsOn(window, "Music/Off"));
  EXPECT_FALSE(IsOn(window, "Music/On"));
  EXPECT_TRUE(IsOn(window, "Sound/On"));

  Click(window.Find("Panel/Close")->GetObject().Get<Button>());
  RunFrames(10);
  EXPECT_FALSE(Scenes::FindFirst<SettingsWindow>());
  // A window opened afresh has to take its marks from the current values, not from its template.
  EXPECT_TRUE(IsOn(Open(), "Music/Off"));
}

TEST_F(SettingsTest, EachChoiceForThePictureHoldsAtOnceIsMarkedAndStored) {
  TemporaryFolder user;
  // Opened before anything is chosen, so that the choices are written to the temporary folder.
  StoredSettings::Open(user.Path);
  // Gives a known start, from which the marks expected below follow.
  Rendering::ApplyLevel(Rendering::GraphicsLevel::Low);
  Transform& window = Open();
  for (const char* marked :
       {"Resolution/Low", "Sharpening/Off", "Frames/Low", "Bloom/Off", "Upscaling/On", "Smoothing/Off"})
    EXPECT_TRUE(IsOn(window, marked)) << marked;

  // The order counts, since the last choice in a row is the one that stays: the resolution ends at
  // "High" with 0.7 and the frames at "Medium" with 60. The checks after the restart rely on this.
  const std::tuple<const char*, const char*, std::function<bool()>> choices[] = {
      {"Resolution", "Medium", [] { return GraphicsSettings::RenderScale == 0.5f; }},
      {"Resolution", "High", [] { return GraphicsSettings::RenderScale == 0.7f; }},
      {"Sharpening", "On", [] { return GraphicsSettings::EnableSharpFilter; }},
      {"Frames", "High", [] { return GraphicsSettings::FPS == 0; }},
      {"Frames", "Medium", [] { return GraphicsSettings::FPS == 60; }},
      {"Bloom", "On", [] { return GraphicsSettings::EnableBloom; }},
      {"Upscaling", "Off", [] { return !GraphicsSettings::UseUpscaler; }},
      {"Smoothing", "On", [] { return GraphicsSettings::EnableFXAA; }},
  };
  for (auto& [row, button, holds] : choices) {
    std::string path = fmt::format("{}/{}", row, button);
    Click(window.Find("Panel/Sheet/" + path)->GetObject().Get<Button>());
    EXPECT_TRUE(holds()) << path;
    EXPECT_TRUE(IsOn(window, path)) << path;
  }
  // "High" was chosen after it, so its mark must have moved on.
  EXPECT_FALSE(IsOn(window, "Resolution/Medium"));

  StoredSettings::Open(user.Path);  // the next start
  // Sets the values back to the low level, so that what is found afterwards must come from the
  // stored choices, which the new service applies when it is built.
  Rendering::ApplyLevel(Rendering::GraphicsLevel::Low);
  Rendering::GraphicsService again(_worldUpdate);
  EXPECT_EQ(GraphicsSettings::RenderScale, 0.7f);
  EXPECT_EQ(GraphicsSettings::FPS, 60);
  EXPECT_TRUE(GraphicsSettings::EnableBloom && GraphicsSettings::EnableFXAA && !GraphicsSettings::UseUpscaler);
}

}  // namespace
}  // namespace Features::Settings
