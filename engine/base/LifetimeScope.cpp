/*
 * Threads objects constructed while a scope is open onto that scope's doubly linked list, so
 * joining and leaving need neither allocation nor search. Open is shared by all scopes and has no
 * lock.
 */
#include "engine/base/LifetimeScope.h"

namespace Engine {
namespace {
LifetimeScope* Open = nullptr;
}

ScopedLifetime::ScopedLifetime() {
  if (Open) Enter(*Open);
}

ScopedLifetime::~ScopedLifetime() { Leave(); }

void ScopedLifetime::Enter(LifetimeScope& scope) {
  _scope = &scope;
  _previous = scope._last;
  (_previous ? _previous->_next : scope._first) = this;
  scope._last = this;
}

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
  // The head is read afresh each round because End may destroy other members, which unlink
  // themselves. Leaving first guarantees progress.
  while (ScopedLifetime* first = _first) {
    first->Leave();
    first->End();
  }
}

void LifetimeScope::Take(LifetimeScope& other) {
  while (ScopedLifetime* first = other._first) {
    first->Leave();
    first->Enter(*this);
  }
}

LifetimeScope::Opened::Opened(LifetimeScope& scope) : _outer(std::exchange(Open, &scope)) {}

LifetimeScope::Opened::~Opened() { Open = _outer; }

}  // namespace Engine
