#include "Player.h"

/// Plays the whole game with fingers and writes a diary, see scripts/journey: journey FOLDER [SEED] [MINUTES]
int main(int count, char** words) {
  using namespace Journey;
  constexpr float LongestMinutes = 600;
  if (count < 2) return 2;
  std::filesystem::path folder = words[1];
  std::filesystem::create_directories(folder);
  UnseenGame game({.User = folder / "user", .Pictures = {}, .Seed = count > 2 ? std::stoull(words[2]) : 1});
  Diary diary(folder / "diary.md");
  return Player(game, diary).Play(60 * (count > 3 ? std::stof(words[3]) : LongestMinutes)) ? 0 : 1;
}
