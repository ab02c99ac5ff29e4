#include "engine/tasks/Wait.h"

#include "engine/tasks/Clock.h"
#include "engine/tasks/Routine.h"

namespace Engine {
namespace {

// The list of all pending waits, in the order in which they began.
Wait* First = nullptr;
Wait* Last = nullptr;
Wait* Following = nullptr;  // the next one to visit during iteration
Wait* Tested = nullptr;     // the one whose condition runs right now

// Durations come as floats, whose rounding must not cost a frame.
constexpr double Grace = 1e-6;

}  // namespace

Wait::Wait(CancelToken token, double seconds, double realSeconds, std::function<bool()> condition)
    : _end(Clock::ExactTime() + seconds - Grace),
      _realEnd(Clock::ExactRealTime() + realSeconds - Grace),
      _condition(std::move(condition)),
      _token(std::move(token)) {}

bool Wait::Begin(Detail::Routine& routine) {
  _routine = &routine;
  if (!IsCancelled() && _condition && IsOver()) return false;
  if (IsCancelled()) {
    _failure = std::make_exception_ptr(Cancelled());
    return false;
  }
  routine._wait = this;
  _frame = Clock::FrameNumber();
  Listen(_token._state);
  _previous = Last;
  _next = nullptr;  // it may have been in the list before
  (_previous ? _previous->_next : First) = this;
  Last = this;
  return true;
}

bool Wait::IsCancelled() const { return _routine->_stopped || _token.IsCancelled(); }

bool Wait::IsOver() {
  if (Clock::ExactTime() < _end || Clock::ExactRealTime() < _realEnd) return false;
  if (!_condition) return true;
  bool isOver = false;
  Wait* outer = std::exchange(Tested, this);
  try {
    isOver = _condition();
  } catch (...) {
    _failure = std::current_exception();
  }
  Tested = outer;
  return isOver || _failure;
}

void Wait::GoOn() {
  (_previous ? _previous->_next : First) = _next;
  (_next ? _next->_previous : Last) = _previous;
  if (Following == this) Following = _next;
  StopListening();
  _routine->_wait = nullptr;
  _routine->_self.resume();
}

void Wait::OnCancel() {
  _failure = std::make_exception_ptr(Cancelled());
  if (Tested != this) GoOn();  // else it resumes when its condition has returned
}

void Wait::await_resume() const {
  if (_failure) std::rethrow_exception(_failure);
}

void Wait::ResumeAll() {
  for (Wait* wait = First; wait; wait = Following) {
    Following = wait->_next;
    if (wait->_frame < Clock::FrameNumber() && wait->IsOver()) wait->GoOn();
  }
}

Wait NextFrame(CancelToken token) { return {std::move(token), 0, 0, nullptr}; }

Wait Delay(float seconds, CancelToken token) { return {std::move(token), seconds, 0, nullptr}; }

Wait RealDelay(float seconds, CancelToken token) { return {std::move(token), 0, seconds, nullptr}; }

Wait Until(std::function<bool()> condition, CancelToken token) {
  return {std::move(token), 0, 0, std::move(condition)};
}

}  // namespace Engine
