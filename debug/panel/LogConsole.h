#pragma once
#include "engine/base/Log.h"

namespace Features::Debug {

/// Keeps the newest lines of the log, for testers who have no other way to read it.
class LogConsole {
public:
  LogConsole();

  /// The newest one first.
  const std::deque<LogLine>& Lines() const { return _lines; }
  /// Changes with each line.
  uint64_t Revision() const { return _revision; }

private:
  std::deque<LogLine> _lines;
  uint64_t _revision = 0;
  Subscriptions _subscriptions;
};

}  // namespace Features::Debug
