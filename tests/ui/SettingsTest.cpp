#include "core/analytics/AnalyticsServiceStub.h"
#include "Screen.h"
#include "ui/settings/SettingsService.h"
#include "ui/sound/SoundSettings.h"

namespace Features::Settings {
namespace {

using Sounds::SoundSettings;

class SettingsTest : public ScreenTest {
protected:
  ~SettingsTest() override { SoundSettings::EnableSound = SoundSettings::EnableMusic = true; }

  /// Opens the settings anew.
  Transform& Open() {
    _settings.OpenWindow();
    RunFrames(5);
    return Scenes::FindFirst<SettingsWindow>()->GetTransform();
  }
  static bool IsOn(Transform& window, const std::string& choice) {
    return window.Find("Panel/Sheet/" + choice + "/Active")->GetObject().IsActive();
  }

  LocalizationService _texts{{}};
  SettingsService::SettingsConfig _config;
  SettingsService _settings{*_builder, _config, _texts};
};

TEST_F(SettingsTest, AChoiceHoldsAtOnceAndIsMarked) {
  Transform& window = Open();
  EXPECT_TRUE(IsOn(window, "Music/On"));
  Click(window.Find("Panel/Sheet/Music/Off")->GetObject().Get<Button>());
  EXPECT_FALSE(SoundSettings::EnableMusic);
  EXPECT_TRUE(SoundSettings::EnableSound);
  EXPECT_TRUE(IsOn(window, "Music/Off"));
  EXPECT_FALSE(IsOn(window, "Music/On"));
  EXPECT_TRUE(IsOn(window, "Sound/On"));

  Click(window.Find("Panel/Close")->GetObject().Get<Button>());
  RunFrames(10);
  EXPECT_FALSE(Scenes::FindFirst<SettingsWindow>());
  EXPECT_TRUE(IsOn(Open(), "Music/Off"));
}

}  // namespace
}  // namespace Features::Settings
