#pragma once
#include "engine/tasks/Task.h"

namespace Engine {

/// A one-shot signal that tasks can await. If it is destroyed before it completes, the waiting tasks are cancelled.
class Completion {
public:
  /// Resumes the waiting tasks before it returns.
  void Complete();
  bool IsComplete() const { return *_isComplete; }

  /// The task is done at once if Complete was already called.
  Task<> Wait() const { return WaitFor(_isComplete, _end.Token()); }

private:
  static Task<> WaitFor(std::shared_ptr<const bool> isComplete, CancelToken end);

  std::shared_ptr<bool> _isComplete = std::make_shared<bool>(false);
  CancelSource _end;
};

}  // namespace Engine
