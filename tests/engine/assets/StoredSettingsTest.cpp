#include "engine/assets/StoredSettings.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"

using namespace Engine;

namespace {

class StoredSettingsTest : public testing::Test {
protected:
  StoredSettingsTest() { StoredSettings::Open(_folder.Path); }
  ~StoredSettingsTest() override { StoredSettings::Close(); }

  static void Store(int round) {
    StoredSettings::SetInt("Music", round);
    StoredSettings::SetText("Profile", std::string(50, static_cast<char>('a' + round)) + "\"Ж\n");
    StoredSettings::Flush();
  }

  /// Which round the next start finds, or -1 when there is none. Number and text must be of the same one.
  int StoredRound() {
    StoredSettings::Open(_folder.Path);
    int round = StoredSettings::GetInt("Music", -1);
    std::string text = StoredSettings::GetText("Profile", "missing");
    EXPECT_EQ(text[0], round < 0 ? 'm' : 'a' + round);
    return round;
  }

  TemporaryFolder _folder;
};

TEST_F(StoredSettingsTest, SurviveAnEndAtAnyMomentOfAFlush) {
  EXPECT_EQ(StoredRound(), -1);
  for (int round = 0; round < 3; round++) Store(round);
  EXPECT_EQ(StoredRound(), 2);

  std::string whole = _folder.Read("settings.json");
  for (size_t size = 0; size < whole.size(); size += 7) {
    // The program died while it wrote the new file,
    _folder.Write("settings.json.new", whole.substr(0, size));
    EXPECT_EQ(StoredRound(), 2);
    // or the disk lost the end of a file that was said to be there.
    _folder.Write("settings.json", whole.substr(0, size));
    EXPECT_EQ(StoredRound(), 2) << size;
  }
  _folder.Write("settings.json", R"({"Numbers":{"Music":5},"Texts":{"Profile":"f"}})");  // by hand
  EXPECT_EQ(StoredRound(), 5);

  _folder.Write("settings.json", "{");
  _folder.Write("settings.json.spare1", "no settings");
  _folder.Write("settings.json.spare2", "");
  EXPECT_EQ(StoredRound(), -1);
  EXPECT_EQ(_folder.Read("settings.json.spare1.broken1"), "no settings") << "nothing is thrown away";
}

TEST_F(StoredSettingsTest, AFullDiskLeavesWhatWasStoredIsToldOnceAndTriedAgain) {
  Store(1);
  EXPECT_EQ(StoredRound(), 1);
  Subscriptions subscriptions;
  int refusals = 0;
  StoredSettings::Refused().Subscribe(subscriptions, [&](const std::string&) { refusals++; });

  std::filesystem::create_directory(_folder.Path / "settings.json.new");  // in the way of the new file
  for (int frame = 0; frame < 100 || refusals == 0; frame++) {
    Store(2 + frame % 2);
    Frame::Run(0.02);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    ASSERT_LT(frame, 10'000);
  }
  EXPECT_EQ(refusals, 1);
  EXPECT_NE(_folder.Read("settings.json").find("bbb"), std::string::npos);

  std::filesystem::remove(_folder.Path / "settings.json.new");
  Store(4);
  EXPECT_EQ(StoredRound(), 4);
}

}  // namespace
