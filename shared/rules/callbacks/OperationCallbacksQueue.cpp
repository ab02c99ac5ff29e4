/*
 * Runs the queued callbacks from front to back until none are left.
 */
#include "shared/rules/callbacks/OperationCallbacksQueue.h"

namespace Backend::Shared::OperationCallbacks {

void OperationCallbacksQueue::Invoke() {
  while (!_queue.empty()) {
    // Moved out first, because pop_front destroys the element.
    std::function<void()> callback = std::move(_queue.front());
    _queue.pop_front();
    callback();
  }
}

}  // namespace Backend::Shared::OperationCallbacks
