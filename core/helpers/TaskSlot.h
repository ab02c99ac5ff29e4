#pragma once
#include "engine/tasks/Tasks.h"

namespace Core {

/// Holds at most one running task: starting another one stops the first, so that a bar, say, never fills and empties at
/// once.
///
///   _filling.Start(_tasks, [this] { return Fill(); });
class TaskSlot {
public:
  /// Stops the current task, then creates the new one and runs it on the owner.
  template <class F>
  TaskHandle Start(Tasks& owner, F&& makeTask) {
    Stop();
    return _task = owner.Run(std::forward<F>(makeTask)());
  }

  void Stop() { std::exchange(_task, {}).Stop(); }

private:
  TaskHandle _task;
};

/// Calls back in the second frame from now, when what was made in this one has been laid out and has settled.
TaskHandle SkipFrame(Tasks& owner, std::function<void()> onComplete);

}  // namespace Core
