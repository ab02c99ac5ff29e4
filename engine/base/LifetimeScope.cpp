#include "engine/base/LifetimeScope.h"

namespace Engine {
namespace {
LifetimeScope* Open = nullptr;
}

ScopedLifetime::ScopedLifetime() : _scope(Open) {
  if (!_scope) return;
  _previous = _scope->_last;
  (_previous ? _previous->_next : _scope->_first) = this;
  _scope->_last = this;
}

ScopedLifetime::~ScopedLifetime() { Leave(); }

void ScopedLifetime::Leave() {
  if (!_scope) return;
  (_previous ? _previous->_next : _scope->_first) = _next;
  (_next ? _next->_previous : _scope->_last) = _previous;
  _scope = nullptr;
  _previous = _next = nullptr;
}

LifetimeScope::~LifetimeScope() {
  while (_first) _first->Leave();
}

void LifetimeScope::End() {
  while (ScopedLifetime* first = _first) {
    first->Leave();
    first->End();
  }
}

LifetimeScope::Opened::Opened(LifetimeScope& scope) : _outer(std::exchange(Open, &scope)) {}

LifetimeScope::Opened::~Opened() { Open = _outer; }

}  // namespace Engine
