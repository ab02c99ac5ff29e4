#pragma once
#include "engine/tasks/Wait.h"

namespace Engine::Detail {

/// The source location of a task, for the log.
struct Origin {
  const char* Function;
  const char* File;
  int Line;
};

/// The part of a task's coroutine promise that does not depend on the result type: where it is suspended, and which
/// task awaits it.
class Routine {
public:
  /// Detaches the task: nobody will take its result, and it destroys itself when it ends. At that point `place`, if
  /// given, is set to null.
  void Release(std::shared_ptr<Routine*> place = nullptr);

  /// Cancels the task: its current wait throws Cancelled, and so does every later one.
  void Stop();

  /// Lets another task wait for this one. Returns whether there is anything to wait for.
  bool LetWait(Routine& awaiter);

  void RethrowFailure();
  void ReportFailure() noexcept;

  // The promise interface that C++ requires.
  struct Finish {
    bool await_ready() const noexcept { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) const noexcept {
      handle.promise().End();
    }
    void await_resume() const noexcept {}
  };
  std::suspend_never initial_suspend() const noexcept { return {}; }
  Finish final_suspend() const noexcept { return {}; }
  void unhandled_exception() noexcept { _failure = std::current_exception(); }

protected:
  Routine(std::coroutine_handle<> self, Origin origin) : _self(self), _origin(origin) {}
  ~Routine() = default;

private:
  friend Engine::Wait;
  void End() noexcept;

  std::coroutine_handle<> _self;
  Origin _origin;
  Routine* _awaiter = nullptr;       // the task that waits for this one
  Routine* _awaited = nullptr;       // the task for which this one waits
  Wait* _wait = nullptr;             // or the wait at which it is suspended
  std::shared_ptr<Routine*> _place;  // how its owner finds it
  std::exception_ptr _failure;
  bool _stopped = false;
  bool _released = false;
};

/// A coroutine promise with its return value.
template <class T>
class Returning : public Routine {
public:
  template <class U = T>
  void return_value(U&& value) {
    _value.emplace(std::forward<U>(value));
  }
  T Take() { return std::move(*_value); }

protected:
  using Routine::Routine;

private:
  std::optional<T> _value;
};

template <>
class Returning<void> : public Routine {
public:
  void return_void() const {}
  void Take() const {}

protected:
  using Routine::Routine;
};

}  // namespace Engine::Detail
