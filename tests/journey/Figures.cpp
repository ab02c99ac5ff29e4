/*
 * Measures how long frames and scene openings take and writes the results to a file. RunFrame
 * sorts each frame into one of two cases: while the world is loading, it is drawn and paced by
 * sleeping; once open, it runs without pause and its time is recorded under the current scene.
 * Slow frames and openings are logged at once, and the destructor prints the table from the
 * collected times.
 */
#include "Figures.h"

#include <sys/resource.h>

#include <chrono>
#include <thread>

#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"

namespace Journey {

namespace {

constexpr double Slow = 50;  // milliseconds

double Milliseconds() {
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Returns the time below which the given share of frames lies. For 200 times and 0.99 the index is
// 197.01, cut to 197. nth_element reorders the vector, and the vector must not be empty, which the
// destructor checks before calling.
double Share(std::vector<double>& times, double share) {
  auto place = times.begin() + static_cast<std::ptrdiff_t>(share * static_cast<double>(times.size() - 1));
  std::ranges::nth_element(times, place);
  return *place;
}

}  // namespace

Figures::~Figures() {
  _file << "\n| world | drawn frames | middle | 99 of 100 | longest | opens within |\n|---|---|---|---|---|---|\n";
  for (auto& [name, world] : _worlds)
    if (!world.Drawn.empty())
      _file << fmt::format("| {} | {} | {:.1f} ms | {:.1f} ms | {:.1f} ms | {:.2f} s |\n", name, world.Drawn.size(),
                           Share(world.Drawn, 0.5), Share(world.Drawn, 0.99), world.Longest,
                           world.LongestOpening / 1000);
  rusage used{};
  getrusage(RUSAGE_SELF, &used);
  // Linux reports ru_maxrss in kilobytes, so dividing by 1024 gives megabytes.
  _file << fmt::format("\nAt most {} MB of memory.\n", used.ru_maxrss / 1024);
}

void Figures::RunFrame(const std::function<bool()>& isWorldOpen) {
  bool wasWorldOpen = isWorldOpen();
  double start = Milliseconds();
  Frame::Run(Step);
  double updated = Milliseconds();
  // Asked before and after the frame, so a frame in which the world opens or closes still counts
  // as loading.
  bool isOpen = wasWorldOpen && isWorldOpen();
  // The counter advances only in open frames, because the left side decides first. Loading frames
  // are all drawn; of the open ones, numbers 0, 4, 8 and so on.
  bool isDrawn = !isOpen || _frames++ % 4 == 0;
  if (isDrawn) {
    Graphics::DrawFrame();
    Graphics::Read();  // waits for rendering to finish
  }
  double end = Milliseconds();
  double standstill = _standstills.TakeLongest();
  World& world = _worlds[Scenes::MainName()];
  if (!isOpen) {
    // Kept from the first loading frame on, so the opening is timed as a whole. The sleep then
    // fills what is left of the step; if the frame took longer, nothing is left to wait for.
    if (!_openingSince) _openingSince = start;
    std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(Step * 1000 - (end - start)));
    return;
  }
  if (_openingSince) {
    // The exchange clears the start, so one opening is recorded once. It lasts until the start of
    // the first frame that was open throughout, and is credited to the scene that is now open.
    double took = start - *std::exchange(_openingSince, {});
    world.LongestOpening = std::max(world.LongestOpening, took);
    WriteLine(fmt::format("{} opened within {:.2f} s", Scenes::MainName(), took / 1000));
  }
  if (isDrawn) world.Drawn.push_back(end - start);
  world.Longest = std::max(world.Longest, end - start - standstill);
  // Judged by the full time, stalls included; the line names the standstill so that a reader can
  // tell the machine's share from the game's.
  if (end - start > Slow)
    WriteLine(fmt::format("a frame of {:.1f} ms, {:.1f} of them before drawing; a processor stood still for {:.1f} ms",
                          end - start, updated - start, standstill));
}

void Figures::WriteLine(const std::string& line) {
  int seconds = int(Clock::Time());
  _file << fmt::format("- {}:{:02} {}\n", seconds / 60, seconds % 60, line) << std::flush;
}

}  // namespace Journey
