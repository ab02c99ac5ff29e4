#pragma once
#include "engine/tasks/Wait.h"

namespace Engine::Detail {

/// Where a task stands in the code, for the log.
struct Origin {
  const char* Function;
  const char* File;
  int Line;
};

/// What a task knows of itself while it runs, whatever it returns: where it stands, and who waits for it.
class Routine {
public:
  /// Lets the task run by itself: nobody will ask for its result, and it clears up when it has ended. From then on the
  /// place, if there is one, no longer leads to it.
  void Release(std::shared_ptr<Routine*> place = nullptr);

  /// Ends the task: the wait in which it stands throws Cancelled, and so does every one that it comes to later.
  void Stop();

  /// Lets another task wait for this one. Returns whether there is anything to wait for.
  bool LetWait(Routine& awaiter);

  void RethrowFailure();
  void ReportFailure() noexcept;

  // What the language asks of a coroutine.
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
  Wait* _wait = nullptr;             // or the pause in which it stands
  std::shared_ptr<Routine*> _place;  // how its owner finds it
  std::exception_ptr _failure;
  bool _stopped = false;
  bool _released = false;
};

/// A routine together with what it returns.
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
