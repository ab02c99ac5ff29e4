#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

namespace Engine {

/// A worker thread for which only the newest state matters: a state given while it is busy replaces the one that is
/// still waiting. The destructor waits until the last state is done.
template <class T>
class NewestWorker {
public:
  explicit NewestWorker(std::function<void(const T&)> work)
      : _work(std::move(work)), _thread([this](std::stop_token stop) { Run(stop); }) {}

  void Give(T state) {
    std::lock_guard lock(_mutex);
    _next = std::move(state);
    _hasNext.notify_one();
  }

private:
  void Run(std::stop_token stop) {
    while (true) {
      std::optional<T> state;
      {
        std::unique_lock lock(_mutex);
        if (!_hasNext.wait(lock, stop, [this] { return _next.has_value(); })) return;
        state.swap(_next);
      }
      _work(*state);
    }
  }

  std::function<void(const T&)> _work;
  std::mutex _mutex;
  std::condition_variable_any _hasNext;
  std::optional<T> _next;
  std::jthread _thread;
};

}  // namespace Engine
