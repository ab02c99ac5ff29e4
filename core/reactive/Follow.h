#pragma once
#include "core/reactive/ReactiveValue.h"

namespace Core {

/// Calls the handler with the current value at once, and then on each write: for views, which need an initial value.
template <class T, class H>
void Follow(const IReadOnlyReactiveValue<T>& value, Subscriptions& owner, H handler) {
  handler(value.Value());
  value.OnChange().Subscribe(owner, std::move(handler));
}

}  // namespace Core
