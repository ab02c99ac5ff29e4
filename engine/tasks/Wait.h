#pragma once
#include "engine/tasks/CancelToken.h"

namespace Engine {

namespace Detail {
class Routine;
}

/// An awaitable that suspends a task, made by the functions below and awaited on the spot. It ends in the frame's phase
/// for tasks, never in the frame in which it began. Of several that end together, the one that began first resumes
/// first.
class [[nodiscard]] Wait : Detail::CancelListener {
public:
  /// Lasts until so many seconds of both clocks have passed and the condition, if there is one, holds.
  Wait(CancelToken token, double seconds, double realSeconds, std::function<bool()> condition);

  bool await_ready() const { return false; }
  template <class Promise>
  bool await_suspend(std::coroutine_handle<Promise> handle) {
    return Begin(handle.promise());
  }
  void await_resume() const;

private:
  friend class Frame;
  friend Detail::Routine;

  /// Whether there is anything to wait for.
  bool Begin(Detail::Routine& routine);
  bool IsCancelled() const;
  bool IsOver();
  void GoOn();
  void OnCancel() override;

  /// Resumes every task whose wait is over in this frame.
  static void ResumeAll();

  Detail::Routine* _routine = nullptr;
  Wait* _previous = nullptr;
  Wait* _next = nullptr;
  uint64_t _frame = 0;
  double _end;
  double _realEnd;
  std::function<bool()> _condition;
  CancelToken _token;
  std::exception_ptr _failure;
};

/// Until the next frame.
Wait NextFrame(CancelToken token = {});

/// Until so many seconds of the game have passed.
Wait Delay(float seconds, CancelToken token = {});

/// Until so many seconds have passed in real time, whatever the time scale.
Wait RealDelay(float seconds, CancelToken token = {});

/// Until the condition holds. It is tested at once, and then once a frame. When it captures something, name the wait
/// first:
///
///   auto arrived = Until([this] { return _agent->HasArrived(); });
///   co_await arrived;
Wait Until(std::function<bool()> condition, CancelToken token = {});

}  // namespace Engine
