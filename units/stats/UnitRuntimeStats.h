#pragma once
#include "shared/data/Enumerations.h"
#include "units/stats/IReadOnlyReactiveStat.h"

namespace Features::Units {

using Network::Shared::Configs::Stats::RuntimeStatId;

/// A value that changes during play, between 0 and a stat: health, mana.
///
/// It does not follow its maximum: when that falls, the value stays until it is written again.
class RuntimeStat : public IReadOnlyReactiveValue<float> {
public:
  RuntimeStat(float value, const IReadOnlyReactiveValue<float>& referenceStat)
      : IReadOnlyReactiveValue(value), _referenceStat(referenceStat) {}

  float MaxValue() const { return _referenceStat.Value(); }
  /// The value as a share of its maximum. With a maximum of 0 nothing is missing, so the share is 1.
  float Share() const { return MaxValue() > 0 ? _value / MaxValue() : 1; }

  /// Notifies subscribers each time, even when the value stays the same.
  void Set(float value) {
    _value = value < 0 ? 0 : std::min(value, MaxValue());
    _onChange.Notify(_value);
  }

private:
  const IReadOnlyReactiveValue<float>& _referenceStat;
};

/// Read-only, observable health, mana and Alive flag of one unit.
class IReadOnlyUnitRuntimeStats {
public:
  virtual const IReadOnlyReactiveValue<float>& operator[](RuntimeStatId id) const = 0;
  const IReadOnlyReactiveValue<bool>& Alive() const { return _alive; }

protected:
  ~IReadOnlyUnitRuntimeStats() = default;
  ReactiveValue<bool> _alive{true};
};

/// Health, mana and Alive flag of one unit. DeathService handles death and revival.
class UnitRuntimeStats final : public IReadOnlyUnitRuntimeStats {
public:
  using Stats = std::map<RuntimeStatId, std::unique_ptr<RuntimeStat>>;
  explicit UnitRuntimeStats(Stats stats) : _stats(std::move(stats)) {}

  /// Throws when the unit has no such stat.
  RuntimeStat& operator[](RuntimeStatId id) { return *_stats.at(id); }
  const IReadOnlyReactiveValue<float>& operator[](RuntimeStatId id) const override { return *_stats.at(id); }

  using IReadOnlyUnitRuntimeStats::Alive;
  ReactiveValue<bool>& Alive() { return _alive; }

private:
  Stats _stats;
};

}  // namespace Features::Units
