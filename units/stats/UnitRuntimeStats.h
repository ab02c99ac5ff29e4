#pragma once
#include "shared/data/Enumerations.h"
#include "units/stats/IReadOnlyReactiveStat.h"

namespace Features::Units {

using Network::Shared::Configs::Stats::RuntimeStatId;

/// A number that play moves up and down between 0 and a stat: health, mana.
///
/// It does not follow its maximum: when that falls, the value stays until it is written again.
class RuntimeStat : public IReadOnlyReactiveValue<float> {
public:
  RuntimeStat(float value, const IReadOnlyReactiveValue<float>& referenceStat)
      : IReadOnlyReactiveValue(value), _referenceStat(referenceStat) {}

  float MaxValue() const { return _referenceStat.Value(); }
  /// The value as a share of its maximum. With a maximum of 0 nothing is missing, so the share is 1.
  float Share() const { return MaxValue() > 0 ? _value / MaxValue() : 1; }

  /// Tells the followers each time, also when the value stays the same.
  void Set(float value) {
    _value = value < 0 ? 0 : std::min(value, MaxValue());
    _onChange.Notify(_value);
  }

private:
  const IReadOnlyReactiveValue<float>& _referenceStat;
};

/// Health, mana and life of one unit, to read and follow.
class IReadOnlyUnitRuntimeStats {
public:
  virtual const IReadOnlyReactiveValue<float>& operator[](RuntimeStatId id) const = 0;
  const IReadOnlyReactiveValue<bool>& Alive() const { return _alive; }

protected:
  ~IReadOnlyUnitRuntimeStats() = default;
  ReactiveValue<bool> _alive{true};
};

/// Health, mana and life of one unit. Who dies and who rises again is the death service's to say.
class UnitRuntimeStats final : public IReadOnlyUnitRuntimeStats {
public:
  using Stats = std::map<RuntimeStatId, std::unique_ptr<RuntimeStat>>;
  explicit UnitRuntimeStats(Stats stats) : _stats(std::move(stats)) {}

  /// Fails when the unit has no such stat.
  RuntimeStat& operator[](RuntimeStatId id) { return *_stats.at(id); }
  const IReadOnlyReactiveValue<float>& operator[](RuntimeStatId id) const override { return *_stats.at(id); }

  using IReadOnlyUnitRuntimeStats::Alive;
  ReactiveValue<bool>& Alive() { return _alive; }

private:
  Stats _stats;
};

}  // namespace Features::Units
