#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

namespace Engine {

/// Threads that read and decode files while the game goes on.
class Workers {
public:
  explicit Workers(int count);
  /// Finishes what has begun and drops the rest.
  ~Workers();

  void Run(std::function<void()> job);

private:
  void Work(std::stop_token stop);

  std::mutex _mutex;
  std::condition_variable_any _newJob;
  std::deque<std::function<void()>> _jobs;
  std::vector<std::jthread> _threads;
};

}  // namespace Engine
