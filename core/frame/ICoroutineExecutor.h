#pragma once
#include "engine/tasks/Tasks.h"

namespace Features::EngineWrappers {

/// Runs the tasks of services, which may take many frames and outlast a change of scene.
class ICoroutineExecutor {
public:
  virtual ~ICoroutineExecutor() = default;

  /// Runs a task until it has ended, is stopped or its owner ends. The owner is the Tasks member of whoever calls.
  virtual TaskHandle StartCoroutine(Tasks& owner, Task<> task) = 0;
  /// Ends a task that runs. One that has ended is left alone.
  virtual void StopCoroutine(const TaskHandle& handle) = 0;
};

}  // namespace Features::EngineWrappers
