#pragma once
#include "core/reactive/ReactiveValue.h"

namespace Features::Units {

/// A stat that others can read and subscribe to. Unlike other reactive values, it notifies only of real changes.
class IReadOnlyReactiveStat : public IReadOnlyReactiveValue<float> {
public:
  /// What the stat is without modificators.
  float InitialValue() const { return _initialValue; }

protected:
  explicit IReadOnlyReactiveStat(float value) : IReadOnlyReactiveValue(value), _initialValue(value) {}
  ~IReadOnlyReactiveStat() = default;

private:
  float _initialValue;
};

}  // namespace Features::Units
