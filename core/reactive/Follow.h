#pragma once
#include "core/reactive/ReactiveValue.h"

namespace Core {

/// Tells a value at once, and then each time that it is written: for views, which have to begin with something.
template <class T, class H>
void Follow(const IReadOnlyReactiveValue<T>& value, Subscriptions& owner, H handler) {
  handler(value.Value());
  value.OnChange().Subscribe(owner, std::move(handler));
}

}  // namespace Core
