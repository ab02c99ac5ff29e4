#pragma once
#include "core/reactive/Observers.h"
#include "core/reactive/Presence.h"

namespace Core {

/// A value that a view can read and observe, but not write.
template <class T>
class IReadOnlyReactiveValue {
public:
  const T& Value() const { return _value; }

  /// Raised on each write, even of an equal value.
  Subscribable<T>& OnChange() const { return _onChange; }

protected:
  explicit IReadOnlyReactiveValue(T value) : _value(std::move(value)) {}
  ~IReadOnlyReactiveValue() = default;

  T _value;
  mutable Observers<T> _onChange;
};

/// One observable property of a model. The model's owner writes it; each write notifies the subscribers.
template <class T>
class ReactiveValue : public IReadOnlyReactiveValue<T> {
public:
  explicit ReactiveValue(T value = T()) : IReadOnlyReactiveValue<T>(std::move(value)) {}

  /// Subscribers may write other values, but writing this one throws. They may destroy it.
  void Set(T value) {
    if (_presence.IsCalling()) throw std::logic_error("value can't be modified in its subscription");
    Presence::Call call(_presence);
    this->_value = value;
    this->_onChange.Notify(value);
  }

private:
  Presence _presence;
};

/// Events of a model: it raises them, views get the read-only side.
template <class... A>
using IReadOnlyReactiveEvent = Subscribable<A...>;
template <class... A>
using ReactiveEvent = Event<A...>;

}  // namespace Core
