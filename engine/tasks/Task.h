#pragma once
#include "engine/tasks/Routine.h"

namespace Engine {

/// A coroutine that runs over several frames: a function that returns a Task and suspends with co_await.
///
/// It starts when it is called and runs to its first wait, so it may have ended when the call returns. Another task
/// awaits it, and gets its result or its exception:
///
///   bool accepted = co_await Ask(name);
///
/// or an owner runs it, see Tasks. A task that is neither awaited nor given to an owner is cancelled when it goes out
/// of scope. Cancelling a task throws Cancelled out of its current wait, so it unwinds while its owner still lives.
/// Across a wait a task keeps ids, values and handles, never references into tables.
///
/// The compiler in use breaks some forms of co_await. Never await inside the condition of an if, while or switch, and
/// never write braces or a capturing lambda inside an awaited call: name the value or the task first. A lambda that is
/// a coroutine takes parameters and captures nothing, since its captures die before it ends.
template <class T = void>
class [[nodiscard]] Task {
public:
  class promise_type : public Detail::Returning<T> {
  public:
    explicit promise_type(const char* function = __builtin_FUNCTION(), const char* file = __builtin_FILE(),
                          int line = __builtin_LINE())
        : Detail::Returning<T>(std::coroutine_handle<promise_type>::from_promise(*this), {function, file, line}) {}
    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
  };

  Task(Task&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
  Task& operator=(Task&&) = delete;
  ~Task() {
    if (!_handle) return;
    if (_handle.done()) {
      _handle.promise().ReportFailure();
      _handle.destroy();
    } else {
      _handle.promise().Release();
      _handle.promise().Stop();
    }
  }

  bool IsDone() const { return _handle.done(); }

  bool await_ready() const { return _handle.done(); }
  template <class Promise>
  bool await_suspend(std::coroutine_handle<Promise> awaiter) {
    return _handle.promise().LetWait(awaiter.promise());
  }
  T await_resume() {
    _handle.promise().RethrowFailure();
    return _handle.promise().Take();
  }

private:
  friend class Tasks;
  explicit Task(std::coroutine_handle<promise_type> handle) : _handle(handle) {}

  std::coroutine_handle<promise_type> _handle;
};

}  // namespace Engine
