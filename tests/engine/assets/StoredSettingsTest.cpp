#include "engine/assets/StoredSettings.h"

#include <gtest/gtest.h>

#include "TemporaryFolder.h"

using namespace Engine;

namespace {

void Store(int round) {
  StoredSettings::SetInt("Music", round);
  StoredSettings::SetText("Profile", std::string(500, static_cast<char>('a' + round)) + "\"Ж\n");
  StoredSettings::Flush();
}

std::string ReadFile(const std::filesystem::path& file) {
  std::ifstream in(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(in), {}};
}

/// Which round the settings hold, or -1 when there are none. Number and text must be of the same one.
int StoredRound(const std::filesystem::path& folder) {
  StoredSettings::Open(folder);
  int round = StoredSettings::GetInt("Music", -1);
  std::string text = StoredSettings::GetText("Profile", "missing");
  EXPECT_EQ(text[0], round < 0 ? 'm' : 'a' + round);
  return round;
}

TEST(StoredSettingsTest, SurviveAnEndAtAnyMomentOfAFlush) {
  TemporaryFolder folder;
  EXPECT_EQ(StoredRound(folder.Path), -1);
  for (int round = 0; round < 3; round++) Store(round);
  EXPECT_EQ(StoredRound(folder.Path), 2);

  std::filesystem::path file = folder.Path / "settings.json";
  std::string whole = ReadFile(file);
  std::string before = ReadFile(folder.Path / "settings.json.spare");
  for (size_t size = 0; size < whole.size(); size += 37) {
    // The program died while it wrote the new file,
    folder.Write("settings.json.new", whole.substr(0, size));
    EXPECT_EQ(StoredRound(folder.Path), 2);
    // or the disk lost the end of a file that was said to be there.
    folder.Write("settings.json", whole.substr(0, size));
    EXPECT_EQ(StoredRound(folder.Path), 1) << size;
    folder.Write("settings.json", whole);
  }
  // It died between putting the old file away and the new one in its place.
  std::filesystem::remove(file);
  EXPECT_EQ(StoredRound(folder.Path), 1);
  Store(5);
  EXPECT_EQ(StoredRound(folder.Path), 5);
  EXPECT_EQ(ReadFile(folder.Path / "settings.json.spare"), before) << "the one before is kept";

  folder.Write("settings.json", "{");
  folder.Write("settings.json.spare", "no settings");
  EXPECT_EQ(StoredRound(folder.Path), -1);
  EXPECT_EQ(ReadFile(folder.Path / "settings.json.spare.broken1"), "no settings") << "nothing is thrown away";
}

TEST(StoredSettingsTest, AFullDiskLeavesWhatWasStoredAndIsTriedAgain) {
  TemporaryFolder folder;
  StoredSettings::Open(folder.Path);
  Store(1);
  std::filesystem::create_directory(folder.Path / "settings.json.new");  // in the way of the new file
  Store(2);
  std::filesystem::remove(folder.Path / "settings.json.new");
  EXPECT_NE(ReadFile(folder.Path / "settings.json").find("bbb"), std::string::npos);
  StoredSettings::Flush();
  EXPECT_EQ(StoredRound(folder.Path), 2);
}

}  // namespace
