/*
 * Runs queued jobs in order of arrival on a fixed set of threads, which sleep while the queue is
 * empty.
 */
#include "engine/assets/Workers.h"

namespace Engine {

Workers::Workers(int count) {
  for (int i = 0; i < count; i++) _threads.emplace_back([this](std::stop_token stop) { Work(stop); });
}

Workers::~Workers() {
  // All threads are told to stop before clear joins them, so they wind down together.
  for (auto& thread : _threads) thread.request_stop();
  _threads.clear();
}

void Workers::Run(std::function<void()> job) {
  std::lock_guard lock(_mutex);
  _jobs.push_back(std::move(job));
  _newJob.notify_one();
}

void Workers::Work(std::stop_token stop) {
  while (true) {
    std::function<void()> job;
    {
      std::unique_lock lock(_mutex);
      _newJob.wait(lock, stop, [this] { return !_jobs.empty(); });
      if (stop.stop_requested()) return;
      job = std::move(_jobs.front());
      _jobs.pop_front();
    }
    // Runs outside the lock, so other threads can take jobs meanwhile.
    job();
  }
}

}  // namespace Engine
