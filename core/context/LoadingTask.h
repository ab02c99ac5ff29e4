#pragma once
#include "engine/base/Event.h"

namespace Core {

/// One step of the start-up. It may take many frames, and raises TaskComplete once.
class LoadingTask {
public:
  virtual ~LoadingTask() = default;
  virtual void Run() = 0;

  Event<> TaskComplete;
  /// Raised when the task cannot continue by itself. It may be run again.
  Event<> TaskRefused;

protected:
  /// Calls after the first do nothing.
  void OnComplete() {
    if (!std::exchange(_completed, true)) TaskComplete.Raise();
  }

  Subscriptions _subscriptions;

private:
  bool _completed = false;
};

}  // namespace Core
