#include <chrono>
#include <thread>

#include "engine/base/Log.h"
#include "engine/platform/Screen.h"
#include "engine/tasks/Clock.h"
#include "Figures.h"
#include "Lives.h"
#include "SimulatedTime.h"
#include "WildPlayer.h"

namespace Journey {
namespace {

void TakePicture(UnseenGame& game) {
  constexpr Vector2Int Forms[] = {{1280, 720}, {1600, 720}, {960, 720}};
  static float last = -1;
  static size_t taken = 0;
  if (last == Clock::Time()) return;  // several things at once
  int seconds = int(Clock::Time());
  game.TakePicture(fmt::format("{:03}-{:02}", seconds / 60, seconds % 60));
  Screen::Set(Forms[++taken % std::size(Forms)], DotsPerInch);
  game.Run(Step);  // or the next finger would look for its button where it was
  last = Clock::Time();
}

/// Runs a frame and waits until its duration has passed in real time.
void RunInRealTime() {
  auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(std::lround(Step * 1000));
  Frame::Run(Step);
  std::this_thread::sleep_until(end);
}

/// Whether a line of the log fails the journey. An online journey takes the server away on purpose.
bool IsComplaint(const LogLine& line) {
  return line.Kind != LogKind::Information && !line.Text.starts_with("A request did not get through");
}

/// Plays one life. Returns what went wrong, or nothing.
std::optional<std::string> Play(UnseenGame& game, Diary& diary, std::optional<float> minutes) {
  constexpr float LongestMinutes = 600;
  const Player::Outcome outcome = Player(game, diary).Play(60 * minutes.value_or(LongestMinutes));
  if (outcome == Player::Outcome::Stuck) return "I am stuck.";
  if (outcome == Player::Outcome::TimeIsUp && !minutes) return "I have not reached the end.";
  if (!game.AgreesWithBackend()) return "The server remembers something else than I do.";
  return std::nullopt;
}

}  // namespace
}  // namespace Journey

/// A bot that plays the whole game by touch input and writes a diary, see scripts/journey:
///
///   journey FOLDER [SEED] [MINUTES] [LIVES | wild | pictures | figures | sound]
///
/// With LIVES above 1 the process is killed and restarted that many times. "wild" touches at random. "pictures" takes a
/// screenshot of each first encounter, with a different aspect ratio each time. "figures" measures frame times. "sound"
/// runs in real time, so that the audio can be recorded. Content in the folder overrides the game's own: the network
/// settings for a server, for example. Offline, one seed always gives the same journey, whatever the date and the speed
/// of the machine.
int main(int count, char** words) {
  using namespace Journey;
  if (count < 2) return 2;
  std::filesystem::path folder = words[1];
  std::filesystem::create_directories(folder / "content");
  uint64_t seed = count > 2 ? std::stoull(words[2]) : 1;
  SimulatedTime time(SimulatedTime::DefaultStart.AddSeconds(int64_t(seed)));  // each seed has its own loot
  if (count > 4 && words[4] == std::string("wild")) return WildPlayer(folder, seed).Play(std::stof(words[3])) ? 0 : 1;
  bool isSeen = count > 4 && words[4] == std::string("pictures");
  bool isMeasured = count > 4 && words[4] == std::string("figures");
  bool isHeard = count > 4 && words[4] == std::string("sound");
  if (count > 4 && !isSeen && !isMeasured && !isHeard) return Lives(folder, seed).Live(std::stoi(words[4])) ? 0 : 1;

  int complaints = 0;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) { complaints += IsComplaint(line); });
  UnseenGame game({.User = folder / "user",
                   .Pictures = isSeen || isMeasured ? folder / "pictures" : "",
                   .Seed = seed,
                   .Content = {folder / "content", "assets", "build/assets"}});
  Diary diary(folder / "diary.md");
  if (isSeen) diary.HasNews = [&] { TakePicture(game); };
  if (isHeard) game.RunFrame = &RunInRealTime;
  std::optional<Figures> figures;
  if (isMeasured) {
    figures.emplace(folder / "figures.md");
    game.RunFrame = [&] { figures->RunFrame([&] { return game.IsOpen(); }); };
  }
  auto failure = Play(game, diary, count > 3 ? std::optional(std::stof(words[3])) : std::nullopt);
  if (!failure && complaints > 0) failure = fmt::format("The log holds {} warnings or errors.", complaints);
  if (!failure) return 0;
  diary.Write(*failure);
  fmt::print(stderr, "{}\n", *failure);
  return 1;
}
