/*
 * Moves, disposes and destroys type-erased objects through stored function pointers.
 */
#include "core/container/Instance.h"

namespace Core {

// The swap leaves the old object to other, whose destructor destroys it.
Instance& Instance::operator=(Instance&& other) noexcept {
  std::swap(_object, other._object);
  std::swap(_destroy, other._destroy);
  std::swap(_dispose, other._dispose);
  std::swap(_scope, other._scope);
  return *this;
}

Instance::~Instance() {
  if (_object) _destroy(_object);
}

void Instance::Dispose() {
  _scope->End();
  if (_dispose) _dispose(_object);
}

}  // namespace Core
