/*
 * Times how an open leaderboard window takes in new data. The window is bound to two reactive
 * values and left to settle, then each iteration sets both values and runs one frame. Building and
 * opening the window therefore stay out of the measured time.
 */
#include "engine/scene/Scenes.h"
#include "Measure.h"
#include "TemporaryFolder.h"
#include "ui/gallery/Gallery.h"
#include "wiring/GameHost.h"
#include "world/arena/ArenaWindow.h"

namespace Wiring {
namespace {

using namespace Features;

/// Two leaderboards of a hundred names each, from the server's response until the layout is done.
void Boards(benchmark::State& state) {
  // Declared before the host that gets its path, so the folder is destroyed after it.
  TemporaryFolder user;
  GameHost host({.UserFolder = user.Path, .ScreenSize = {1920, 1080}});
  UIBuilder::Gallery gallery(false);
  Leaderboard::LeaderboardData answer;
  for (int place = 1; place <= 100; place++)
    answer.TopPlayersData.push_back({Text(fmt::format("Player {}", place)), place, 10000 - place});
  // Place 142 lies beyond the hundred listed, so the player's own entry comes on top of them.
  answer.PlayerData = {"Player", 142, 17};
  ReactiveValue<Leaderboard::LeaderboardData> daily, weekly;
  ReactiveValue<std::string> timer{"1h:0m"};
  gallery.Builder().ShowWindow<Leaderboard::ArenaWindow>("ArenaWindow", {.OnClose = {},
                                                                         .Title = "Arena",
                                                                         .PlaceText = "Place",
                                                                         .NameText = "Name",
                                                                         .ScoreText = "Score",
                                                                         .DailyButtonText = "Today",
                                                                         .WeeklyButtonText = "This week",
                                                                         .Daily = {daily, timer, "", {}},
                                                                         .Weekly = {weekly, timer, "", {}},
                                                                         .ArenaLevel = 1,
                                                                         .Enter = {}});
  // 0.6 seconds of game time, so that the window's first frames are over before measuring.
  for (int i = 0; i < 30; i++) Frame::Run(0.02);
  for (auto _ : state) {
    daily.Set(answer);
    weekly.Set(answer);
    // Game time stands still here, so the iteration pays for the frame's work and not for progress
    // in the game.
    Frame::Run(0);
  }
  state.SetLabel("at most 5 ms");
  // Clears the scene while the gallery and the values given to the window still exist.
  Scenes::Clear();
}
BENCHMARK(Boards)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Wiring
