/*
 * Checks how a graphics level is chosen from the facts of a device, and how single settings
 * override that level and survive in the stored settings. The service reads the stored text when
 * it is constructed and writes its result to the static GraphicsSettings, which the tests then
 * read. Since that state is shared by the whole process, the fixture puts it back after each test.
 */
#include "rendering/GraphicsService.h"

#include <gtest/gtest.h>

#include "engine/assets/StoredSettings.h"
#include "engine/base/JsonRecords.h"
#include "engine/base/Log.h"
#include "engine/platform/Application.h"
#include "engine/scene/Scenes.h"
#include "rendering/GraphicsSettings.h"
#include "TemporaryFolder.h"

namespace Rendering {
namespace {

TEST(GraphicsLevelTest, EachDeviceGetsWhatItCanDraw) {
  // The rows sit on both sides of the limits. With Android 12, 3999 with 50 and 4000 with 44 both
  // give Medium, while 4000 with 45 is enough for High on Android 11. The flag at the end takes
  // the Linux device with 16000 and 50 from High to Medium.
  const std::tuple<DeviceFacts, GraphicsLevel> devices[] = {
      {{"Android OS 12 / API-31 (S1)", SystemFamily::Android, 6000, 50}, GraphicsLevel::High},
      {{"Android OS 11 / API-30 (R1)", SystemFamily::Android, 4000, 45}, GraphicsLevel::High},
      {{"Android OS 10 / API-29 (Q1)", SystemFamily::Android, 6000, 50}, GraphicsLevel::Medium},
      {{"Android OS 10 / API-29 (Q1)", SystemFamily::Android, 3000, 45}, GraphicsLevel::Low},
      {{"Android OS 9 / API-28 (P1)", SystemFamily::Android, 2000, 35}, GraphicsLevel::Low},
      {{"Android OS 12 / API-31 (S1)", SystemFamily::Android, 3999, 50}, GraphicsLevel::Medium},
      {{"Android OS 12 / API-31 (S1)", SystemFamily::Android, 4000, 44}, GraphicsLevel::Medium},
      {{"A system without a number", SystemFamily::Linux, 16000, 50}, GraphicsLevel::High},
      {{"Linux 6.1.0-18-amd64", SystemFamily::Linux, 16000, 50}, GraphicsLevel::High},
      {{"Linux 6.1.0-18-amd64", SystemFamily::Linux, 3000, 50}, GraphicsLevel::Medium},
      {{"Linux 6.1.0-18-amd64", SystemFamily::Linux, 16000, 50, true}, GraphicsLevel::Medium},
      {{"A system without a number", SystemFamily::Windows, 16000, 50}, GraphicsLevel::High},
      {{"Android OS 10 / API-29 (Q1)", SystemFamily::Android, 6000, 50, true}, GraphicsLevel::Medium},
      {{"Short-9", SystemFamily::Other, 16000, 50}, GraphicsLevel::Medium},
  };
  for (auto& [device, level] : devices) EXPECT_EQ(ChooseLevel(device), level) << device.System;
}

class GraphicsServiceTest : public testing::Test {
protected:
  // Members are constructed before this body runs, so the folder already exists when the store is
  // opened in it.
  GraphicsServiceTest() { StoredSettings::Open(_user.Path); }
  ~GraphicsServiceTest() override {
    // The store is closed while _user still exists, as members are destroyed only after this body.
    // Clearing the scenes leaves _world dangling, so nothing may use it from there on.
    StoredSettings::Close();
    Scenes::Clear();
    ApplyLevel(GraphicsLevel::High);
    Application::SetTargetFrameRate(0);
  }

  TemporaryFolder _user;
  Features::EngineWrappers::WorldUpdate& _world =
      SceneObject::Make("World").Add<Features::EngineWrappers::WorldUpdate>();
};

TEST_F(GraphicsServiceTest, AChoiceIsStoredOnTopOfTheLevelOfItsTime) {
  StoredSettings::SetText("Settings", R"({"Level":2,"IntValues":[],"BoolValues":[],"FloatValues":[]})");
  GraphicsService graphics(_world);
  graphics.SetOverride("RenderScale", 0.4f);
  graphics.SetOverride("FPS", 60);
  graphics.SetOverride("RenderScale", 0.5f);
  EXPECT_EQ(GraphicsSettings::RenderScale, 0.5f);
  std::string stored = StoredSettings::GetText("Settings");
  std::erase_if(stored, [](char letter) { return std::isspace(letter); });
  // RenderScale was set twice but is stored once, with its last value, and each override lands in
  // the list of its own type.
  EXPECT_EQ(stored, R"({"Level":2,"IntValues":[{"Name":"FPS","Value":60}],"BoolValues":[],)"
                    R"("FloatValues":[{"Name":"RenderScale","Value":0.5}]})");
  EXPECT_THROW(graphics.SetOverride("FPS", true), std::invalid_argument);
  EXPECT_THROW(graphics.SetOverride("Sparkles", true), std::invalid_argument);

  // The rate is changed behind the back of the service, and one frame without any call to it must
  // bring the chosen 60 back.
  Application::SetTargetFrameRate(5);
  Frame::Run(0.02);
  EXPECT_EQ(Application::TargetFrameRate(), 60);
}

TEST_F(GraphicsServiceTest, WhatCanBeReadOfDamagedSettingsHolds) {
  Subscriptions subscriptions;
  std::string log;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) {
    if (line.Kind != LogKind::Information) log += line.Text + "\n";
  });
  auto start = [&](const char* stored) {
    log.clear();
    StoredSettings::SetText("Settings", stored);
    // The service lives only for this call. The checks afterwards work because GraphicsSettings is
    // static and keeps what was applied.
    GraphicsService graphics(_world);
  };

  start("");
  EXPECT_EQ(log, "");
  for (const char* broken : {R"({"Level":0,"IntVal)", "[1,2]", R"("Low")", "7"}) {
    start(broken);
    EXPECT_NE(log, "") << broken;
  }
  start(
      R"({"Level":0,"IntValues":[{"Name":"Sparkles","Value":3},{"Name":"FPS","Value":60},{"Name":"EnableFXAA","Value":1}],)"
      R"("BoolValues":"none","FloatValues":[{"Name":"RenderScale","Value":"half"},7,{"Name":"RenderScale","Value":0.7}]})");
  EXPECT_EQ(GraphicsSettings::FPS, 60);
  EXPECT_EQ(GraphicsSettings::RenderScale, 0.7f);
  EXPECT_TRUE(GraphicsSettings::UseUpscaler) << "as the stored level has it";
  EXPECT_FALSE(GraphicsSettings::EnableFXAA);
  // One line for each thing that can't be used: the unknown Sparkles, EnableFXAA among the
  // integers, BoolValues that is no list, the scale "half" and the bare 7. The good entries
  // between them still count.
  EXPECT_EQ(std::ranges::count(log, '\n'), 5) << log;

  // Something here is reported, yet the override beside it is applied all the same.
  start(R"({"Level":3,"BoolValues":[{"Name":"EnableFXAA","Value":true}]})");
  EXPECT_NE(log, "");
  EXPECT_TRUE(GraphicsSettings::EnableFXAA);
}

}  // namespace
}  // namespace Rendering
