#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

namespace Engine {

/// A thread pool that reads and decodes files in the background.
class Workers {
public:
  explicit Workers(int count);
  /// Finishes the running jobs and drops the queued ones.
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
