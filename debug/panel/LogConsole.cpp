/*
 * Copies each new log line to the front of a list of at most 200, and counts it in the revision.
 */
#include "debug/panel/LogConsole.h"

#include "core/container/Service.h"

namespace Features::Debug {

LogConsole::LogConsole() {
  constexpr size_t Most = 200;
  Log::OnLine().Subscribe(_subscriptions, [this](const LogLine& line) {
    _lines.push_front({line.Kind, line.Text, {}});
    if (_lines.size() > Most) _lines.pop_back();
    _revision++;
  });
}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::LogConsole>;
