#include "wiring/Program.h"

#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "TemporaryFolder.h"

namespace Wiring {
namespace {

class ProgramTest : public testing::Test {
protected:
  /// Opens the program with this content, and no longer than for that.
  void Open(const std::filesystem::path& content) {
    Options options;
    options.Data = {content};
    options.User = _folder.Path / "user";
    options.Seconds = 0;
    Program program(options);
    EXPECT_TRUE(Engine::Assets::Load<Engine::Font>("Fonts/Main"));
  }

  TemporaryFolder _folder;
};

TEST_F(ProgramTest, FindsWhatTheBuildMadeBesideTheContent) {
  for (const char* content : {"assets", "assets/", "./assets"}) EXPECT_NO_THROW(Open(content)) << content;
}

TEST_F(ProgramTest, SaysSoWhenAFolderHoldsNoContent) {
  _folder.Write("music/Song.txt", "la");
  _folder.Write("build/assets/Song.txt", "la");
  try {
    Open(_folder.Path / "music");
    ADD_FAILURE() << "it has begun";
  } catch (const std::runtime_error& failure) {
    EXPECT_NE(std::string(failure.what()).find("music"), std::string::npos) << failure.what();
  }
}

}  // namespace
}  // namespace Wiring
