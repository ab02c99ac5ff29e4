#pragma once
#include "core/container/Container.h"
#include "core/context/LoadingTask.h"
#include "engine/base/TypeName.h"

namespace Core {

/// Runs loading tasks strictly one after another. A task that does not complete stops the queue.
class ContextLoadingQueue {
public:
  /// The container builds the tasks.
  explicit ContextLoadingQueue(Container& container) : _container(container) {}

  template <class T>
  ContextLoadingQueue& WithTask() {
    std::string name = FullName<T>();
    _tasks.push_back({name.substr(name.rfind('.') + 1), [](Container& container) -> std::unique_ptr<LoadingTask> {
                        return container.CreateInstance<T>();
                      }});
    return *this;
  }
  ContextLoadingQueue& WithLogs(bool enable);
  /// The callback gets the fraction of the tasks that have been started.
  ContextLoadingQueue& WithProgressCallback(std::function<void(float)> callback);
  /// The callback is called when a task raises TaskRefused, and gets a function that retries the task.
  ContextLoadingQueue& WithRefusalCallback(std::function<void(std::function<void()> again)> callback);
  /// Adds a callback for when all tasks are complete. Those added before are kept.
  ContextLoadingQueue& WithCallback(std::function<void()> callback);

  void Run();

private:
  struct QueuedTask {
    std::string Name;
    std::unique_ptr<LoadingTask> (*Make)(Container&);
  };

  void RunNext();
  void OnTaskComplete();
  void Report(float progress);
  void Say(const std::string& line);

  Container& _container;
  std::vector<QueuedTask> _tasks;
  size_t _started = 0;
  std::unique_ptr<LoadingTask> _running;
  std::function<void(float)> _progressCallback;
  std::function<void(std::function<void()>)> _refusalCallback;
  std::vector<std::function<void()>> _queueComplete;
  bool _withLogs = false;
  Subscriptions _subscriptions;
};

}  // namespace Core
