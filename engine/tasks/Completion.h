#pragma once
#include "engine/tasks/Task.h"

namespace Engine {

/// Something that somebody brings to its end while tasks wait for it. When the completion goes before, they end, too.
class Completion {
public:
  /// Lets whoever waits go on, before it returns.
  void Complete();
  bool IsComplete() const { return *_isComplete; }

  /// Has ended at once when it is complete already.
  Task<> Wait() const { return WaitFor(_isComplete, _end.Token()); }

private:
  static Task<> WaitFor(std::shared_ptr<const bool> isComplete, CancelToken end);

  std::shared_ptr<bool> _isComplete = std::make_shared<bool>(false);
  CancelSource _end;
};

}  // namespace Engine
