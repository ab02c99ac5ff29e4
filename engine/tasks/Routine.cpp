#include "engine/tasks/Routine.h"

#include "engine/base/Guard.h"

namespace Engine::Detail {

void Routine::Release(std::shared_ptr<Routine*> place) {
  _place = std::move(place);
  _released = true;
}

void Routine::Stop() {
  if (std::exchange(_stopped, true)) return;
  // Cancels the innermost wait; the tasks that await it unwind with it. A task that is running ends at its next wait.
  if (_awaited)
    _awaited->Stop();
  else if (_wait)
    _wait->OnCancel();
}

bool Routine::LetWait(Routine& awaiter) {
  if (awaiter._stopped) Stop();
  if (_self.done()) return false;
  _awaiter = &awaiter;
  awaiter._awaited = this;
  return true;
}

void Routine::End() noexcept {
  if (_place) *_place = nullptr;
  if (Routine* awaiter = std::exchange(_awaiter, nullptr)) {
    awaiter->_awaited = nullptr;
    awaiter->_self.resume();
  } else if (_released) {
    ReportFailure();
    _self.destroy();
  }
}

void Routine::RethrowFailure() {
  if (_failure) std::rethrow_exception(std::exchange(_failure, nullptr));
}

void Routine::ReportFailure() noexcept {
  if (!_failure) return;
  std::string_view file = _origin.File;
  file.remove_prefix(file.rfind('/') + 1);
  Guard(fmt::format("the task {} ({}:{})", _origin.Function, file, _origin.Line), [this] {
    try {
      RethrowFailure();
    } catch (const Cancelled&) {
      // Cancellation is not an error.
    }
  });
}

}  // namespace Engine::Detail
