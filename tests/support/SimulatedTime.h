#pragma once
#include "engine/tasks/Clock.h"
#include "engine/tasks/SimulatedUptime.h"
#include "shared/rules/MachineClock.h"

/// Cuts the game off from the machine's clocks while it exists: the date begins at a chosen moment and advances only
/// with the frames. The date matters beyond daily quests and seasons, since it seeds a new profile's random generator.
class SimulatedTime {
public:
  using DateTime = Backend::Shared::DateTime;

  /// Wednesday, 15 January 2025, 12:00 UTC: far from the end of a day, a week and a season.
  static constexpr DateTime DefaultStart{DateTime::TicksUntil1970 + 1'736'942'400 * DateTime::TicksPerSecond};

  explicit SimulatedTime(DateTime start = DefaultStart) {
    Backend::Shared::ReplaceMachineClock([start, startUptime = Engine::Clock::Milliseconds()] {
      const uint32_t elapsed = Engine::Clock::Milliseconds() - startUptime;
      return DateTime{start.Ticks + elapsed * (DateTime::TicksPerSecond / 1000)};
    });
  }
  ~SimulatedTime() { Backend::Shared::ReplaceMachineClock(nullptr); }

private:
  Engine::SimulatedUptime _uptime;
};
