#include "Diary.h"

#include "engine/tasks/Clock.h"

namespace Journey {

float Diary::Minutes() { return Clock::Time() / 60; }

void Diary::Arrive(const std::string& place) { _file << fmt::format("\n## {:.0f}. minute: {}\n\n", Minutes(), place); }

void Diary::Write(const std::string& line) {
  int seconds = int(Clock::Time());
  _file << fmt::format("- {}:{:02} {}\n", seconds / 60, seconds % 60, line) << std::flush;
}

bool Diary::Meet(const std::string& thing, const std::string& line) {
  if (!_known.insert(thing).second) return false;
  _news.push_back(Minutes());
  Write("**new** " + line);
  return true;
}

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
