#include "engine/tasks/CancelToken.h"

namespace Engine {

namespace Detail {

/// What a source and its tokens share.
class CancelState {
public:
  bool IsCancelled = false;

  void Add(CancelListener& listener) { _listeners.push_back(&listener); }
  void Remove(CancelListener& listener) { std::erase(_listeners, &listener); }

  /// Notifies the listeners in the order in which they were added. Each may add or remove others meanwhile.
  void Cancel() {
    IsCancelled = true;
    while (!_listeners.empty()) {
      CancelListener& first = *_listeners.front();
      first.StopListening();
      first.OnCancel();
    }
  }

private:
  std::vector<CancelListener*> _listeners;
};

void CancelListener::Listen(std::shared_ptr<CancelState> state) {
  StopListening();
  _state = std::move(state);
  if (_state) _state->Add(*this);
}

void CancelListener::StopListening() {
  if (auto state = std::exchange(_state, nullptr)) state->Remove(*this);
}

}  // namespace Detail

bool CancelToken::IsCancelled() const { return _state && _state->IsCancelled; }

CancelSource::CancelSource() : _state(std::make_shared<Detail::CancelState>()) {}

CancelSource::~CancelSource() { Cancel(); }

void CancelSource::Cancel() {
  auto state = _state;  // a listener may destroy this source
  if (!state->IsCancelled) state->Cancel();
}

}  // namespace Engine
