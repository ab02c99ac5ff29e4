#include "Lives.h"
#include "WildPlayer.h"

/// Plays the whole game with fingers and writes a diary, see scripts/journey:
///
///   journey FOLDER [SEED] [MINUTES] [LIVES | wild]
///
/// With more than one life he is killed again and again, until he has lived so often. A wild player touches anything.
/// Content that lies in the folder stands before the game's own: the settings that lead to a server, say.
int main(int count, char** words) {
  using namespace Journey;
  constexpr float LongestMinutes = 600;
  if (count < 2) return 2;
  std::filesystem::path folder = words[1];
  std::filesystem::create_directories(folder / "content");
  uint64_t seed = count > 2 ? std::stoull(words[2]) : 1;
  if (count > 4 && words[4] == std::string("wild")) return WildPlayer(folder, seed).Play(std::stof(words[3])) ? 0 : 1;
  if (count > 4) return Lives(folder, seed).Live(std::stoi(words[4])) ? 0 : 1;

  UnseenGame game({.User = folder / "user",
                   .Pictures = {},
                   .Seed = seed,
                   .Content = {folder / "content", "assets", "build/assets"}});
  Diary diary(folder / "diary.md");
  bool isAtTheEnd = Journey::Player(game, diary).Play(60 * (count > 3 ? std::stof(words[3]) : LongestMinutes));
  if (!game.AgreesWithBackend()) {
    diary.Write("The server remembers something else than I do.");
    return 1;
  }
  return isAtTheEnd || count > 3 ? 0 : 1;
}
