#pragma once

namespace Backend::Shared::OperationCallbacks {

/// The pending callbacks from the shared rules to the client, in order. The client drains the queue after an operation
/// has been applied, so client code never runs in the middle of a rule.
class OperationCallbacksQueue {
public:
  void Enqueue(std::function<void()> callback) { _queue.push_back(std::move(callback)); }

  /// Runs all queued callbacks, including those queued meanwhile. Each is removed before it runs: if it throws, the
  /// rest waits for the next call; if it applies another operation, the nested call runs the rest first.
  void Invoke();

  bool IsEmpty() const { return _queue.empty(); }

private:
  std::deque<std::function<void()>> _queue;
};

}  // namespace Backend::Shared::OperationCallbacks
