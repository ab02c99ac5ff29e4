/*
 * Ends an endless wait by cancelling it; the flag, set beforehand, tells completion apart from a
 * real cancellation.
 */
#include "engine/tasks/Completion.h"

namespace Engine {

void Completion::Complete() {
  *_isComplete = true;
  _end.Cancel();
}

Task<> Completion::WaitFor(std::shared_ptr<const bool> isComplete, CancelToken end) {
  try {
    auto ended = Until([] { return false; }, end);
    co_await ended;
  } catch (const Cancelled&) {
    if (!*isComplete) throw;
  }
}

}  // namespace Engine
