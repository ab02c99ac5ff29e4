/*
 * Keeps the log of a journey and sums it up per dungeon. Lines go to the file as things happen,
 * while the dungeon records, which callers also fill through Now(), stay in memory until the
 * destructor prints them as tables. Arrive closes the time account of the last dungeon, so it has
 * to come before Enter when a new dungeon begins; otherwise the new one would be charged with the
 * time before it.
 */
#include "Diary.h"

#include "engine/tasks/Clock.h"

namespace Journey {

Diary::~Diary() {
  // The last stay hasn't been closed by another Arrive, so its minutes are added before the table
  // is printed.
  if (HasBegun()) Now().Minutes += Minutes() - _entered;
  _file << "\n| dungeon | tries | level | minutes | least health | potions | earned | spent |\n"
           "|---|---|---|---|---|---|---|---|\n";
  for (const Dungeon& one : _dungeons)
    _file << fmt::format("| {} | {} | {} | {:.1f} | {:.0f}% | {} | {} | {} |\n", one.Name, one.Tries, one.Level,
                         one.Minutes, one.LowestHealth * 100, one.Potions, one.Earned, one.Spent);
  _file << "\n| dungeon | new windows | steps of the story |\n|---|---|---|\n";
  for (const Dungeon& one : _dungeons)
    _file << fmt::format("| {} | {} | {} |\n", one.Name, one.Windows, fmt::join(one.Steps, ", "));
  constexpr float HalfHour = 30;
  _file << fmt::format("\n{:.0f} minutes. In the first {:.0f} nothing new for {:.1f} at most.\n", Minutes(), HalfHour,
                       LongestWait(HalfHour));
}

float Diary::Minutes() { return Clock::Time() / 60; }

void Diary::Arrive(const std::string& place) {
  // The last dungeon pays for the time in town as well: entered in minute 4, left in minute 9 and
  // followed by a new location in minute 11, it gets 5 + 2 minutes.
  if (!_dungeons.empty()) Now().Minutes += Minutes() - _entered;
  _entered = Minutes();
  _file << fmt::format("\n## {:.0f}. minute: {}\n\n", Minutes(), place);
}

void Diary::Enter(const std::string& dungeon, int level) {
  // Entering the same dungeon again adds a try to its record and keeps the level of the first
  // entry. Coming back after another dungeon starts a new record.
  if (_dungeons.empty() || Now().Name != dungeon) _dungeons.push_back({.Name = dungeon, .Level = level});
  Now().Tries++;
}

void Diary::Write(const std::string& line) {
  _lastLine = Clock::Time();
  int seconds = int(_lastLine);
  // Flushed at once, so the lines are in the file even if the game crashes. Second 125.7 is
  // written as 2:05.
  _file << fmt::format("- {}:{:02} {}\n", seconds / 60, seconds % 60, line) << std::flush;
}

void Diary::Meet(const std::string& thing, const std::string& line) {
  // insert() reports false for a thing already known, and then nothing is written or counted.
  if (!_known.insert(thing).second) return;
  _news.push_back(Minutes());
  Write("**new** " + line);
  HasNews();
}

void Diary::OpenWindow(const std::string& name) {
  std::string window = "window " + name;
  // Must be counted before Meet, which adds the window to the known things. A dungeon must have
  // been entered, since Now() returns the last record. The prefix keeps a window apart from a
  // thing of the same name.
  Now().Windows += !_known.contains(window);
  Meet(window, fmt::format("a window: {}", name));
}

// News in minutes 2, 5 and 20 of a journey of 40 give gaps of 2, 3 and 15 within the first 30
// minutes, and 10 more from the last news to the limit, so the answer is 15. If the journey is
// shorter than the limit, the last gap ends at the present minute. The early break relies on _news
// being in order of time.
float Diary::LongestWait(float withinMinutes) const {
  float longest = 0, last = 0;
  for (float time : _news) {
    if (time > withinMinutes) break;
    longest = std::max(longest, time - last);
    last = time;
  }
  return std::max(longest, std::min(withinMinutes, Minutes()) - last);
}

}  // namespace Journey
