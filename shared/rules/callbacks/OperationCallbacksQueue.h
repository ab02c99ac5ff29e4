#pragma once

namespace Backend::Shared::OperationCallbacks {

/// What the shared rules have to tell the client, in the order in which it happened. The client drains the queue when
/// the rules of an operation are through, so no rule is ever interrupted by the game's own code.
class OperationCallbacksQueue {
public:
  void Enqueue(std::function<void()> callback) { _queue.push_back(std::move(callback)); }

  /// Runs everything that waits, and what is queued meanwhile. An entry has left the queue before it runs: when it
  /// fails, the rest waits for the next call; when it applies another operation, that one's call runs the rest first.
  void Invoke();

  bool IsEmpty() const { return _queue.empty(); }

private:
  std::deque<std::function<void()>> _queue;
};

}  // namespace Backend::Shared::OperationCallbacks
