/*
 * Opens the program on several content folders with a run time of zero seconds, and checks that a
 * font loads or that the exception names the folder at fault.
 */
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
  // These paths are relative, so the working directory has to be the one that holds assets.
  for (const char* content : {"assets", "assets/", "./assets"}) EXPECT_NO_THROW(Open(content)) << content;
}

TEST_F(ProgramTest, NamesTheFolderThatIsMissingOrHoldsNoContent) {
  _folder.Write("unbuilt/assets/Song.txt", "la");
  _folder.Write("music/Song.txt", "la");
  // Lies beside music, so that this folder is refused for what it contains and not for a missing
  // build.
  _folder.Write("build/assets/Song.txt", "la");
  // Resolves symbolic links, because the messages are compared as whole texts.
  const std::filesystem::path top = std::filesystem::canonical(_folder.Path);
  const std::pair<const char*, const char*> cases[] = {
      {"nowhere", "The content folder {}/nowhere is missing."},
      {"unbuilt/assets", "The content folder {}/unbuilt/build/assets is missing."},
      {"music", "{}/music is not the game's content"}};
  for (auto [content, message] : cases) {
    try {
      Open(top / content);
      ADD_FAILURE() << content << " was opened";
    } catch (const std::runtime_error& failure) {
      EXPECT_EQ(failure.what(), fmt::format(fmt::runtime(message), top.string()));
    }
  }
}

}  // namespace
}  // namespace Wiring
