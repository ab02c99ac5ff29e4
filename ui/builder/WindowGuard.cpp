#include "ui/builder/WindowGuard.h"

namespace Features::UIBuilder {

WindowGuard::~WindowGuard() {
  if (!_window) return;  // never shown, or destroyed with its scene
  if (_isModal)
    _uiBuilderService.HideModalWindow(*_window);
  else
    _uiBuilderService.HideWindow(*_window);
}

std::function<void()> WindowGuard::CloseCallback() const {
  return [closed = _closed] { closed->Complete(); };
}

}  // namespace Features::UIBuilder
