#pragma once
#include "core/context/LoadingScreenReferenceContainer.h"

namespace Core {

/// A loading screen that covers the game for as long as this object lives.
class LoadingScreen {
public:
  LoadingScreen() = default;  // none
  explicit LoadingScreen(LoadingScreenReferenceContainer& view) : _view(view) {}
  LoadingScreen(LoadingScreen&&) = default;
  ~LoadingScreen() {
    if (_view) _view->Remove();
  }

  LoadingScreenReferenceContainer* operator->() const { return _view.operator->(); }

private:
  Handle<LoadingScreenReferenceContainer> _view;
};

}  // namespace Core
