#pragma once
#include "core/reactive/Observers.h"

namespace Core {

/// A value that a view can read and follow, but not write.
template <class T>
class IReadOnlyReactiveValue {
public:
  const T& Value() const { return _value; }

  /// Tells each new value from now on, equal ones too.
  Subscribable<T>& OnChange() const { return _onChange; }

protected:
  explicit IReadOnlyReactiveValue(T value) : _value(std::move(value)) {}
  ~IReadOnlyReactiveValue() = default;

  T _value;
  mutable Observers<T> _onChange;
};

/// One property of a model. Whoever owns the model writes it; each write tells the followers.
template <class T>
class ReactiveValue : public IReadOnlyReactiveValue<T> {
public:
  explicit ReactiveValue(T value = T()) : IReadOnlyReactiveValue<T>(std::move(value)) {}

  /// Followers may write other values, but not this one.
  void Set(T value) {
    if (_notifying) throw std::logic_error("value can't be modified in its subscription");
    struct Notifying {
      explicit Notifying(bool& flag) : Flag(flag) { Flag = true; }
      ~Notifying() { Flag = false; }
      bool& Flag;
    } notifying(_notifying);
    this->_value = std::move(value);
    this->_onChange.Notify(this->_value);
  }

private:
  bool _notifying = false;
};

/// Events of a model: it raises them, views get the read-only side.
template <class... A>
using IReadOnlyReactiveEvent = Subscribable<A...>;
template <class... A>
using ReactiveEvent = Event<A...>;

}  // namespace Core
