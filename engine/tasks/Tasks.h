#pragma once
#include "engine/base/LifetimeScope.h"
#include "engine/tasks/Task.h"

namespace Engine {

/// A task that an owner runs. It can be stopped at any time; stopping one that has ended does nothing.
class TaskHandle {
public:
  TaskHandle() = default;

  bool IsRunning() const { return _place && *_place; }
  void Stop() const {
    if (IsRunning()) (*_place)->Stop();
  }

private:
  friend class Tasks;
  explicit TaskHandle(std::shared_ptr<Detail::Routine*> place) : _place(std::move(place)) {}

  std::shared_ptr<Detail::Routine*> _place;
};

/// The tasks of one owner. Declare it as the owner's last member, so that they end before anything that they use:
///
///   _tasks.Run(Fade(1.5f));
///
/// An exception that leaves such a task is logged. A task that destroys its own owner runs on to its next wait and ends
/// there.
class Tasks final : public ScopedLifetime {
public:
  Tasks() = default;
  ~Tasks() { StopAllAndRejectNew(); }

  template <class T>
  TaskHandle Run(Task<T> task) {
    if (task.IsDone()) return {};
    return Keep(std::exchange(task._handle, {}).promise());
  }

  /// Stops every running task, in the order in which they were started. Later tasks run as usual.
  void StopAll();

  /// For an owner that goes away: stops every running task, and each later one at its first wait.
  void StopAllAndRejectNew();
  /// Undoes StopAllAndRejectNew for an owner that comes back.
  void AcceptNew() { _rejectsNew = false; }

private:
  void End() override { StopAllAndRejectNew(); }
  TaskHandle Keep(Detail::Routine& routine);

  std::vector<std::shared_ptr<Detail::Routine*>> _running;
  bool _rejectsNew = false;
};

}  // namespace Engine
