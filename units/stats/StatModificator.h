#pragma once
#include "shared/data/Enumerations.h"
#include "units/stats/IReadOnlyReactiveStat.h"

namespace Features::Units {

using Network::Shared::Configs::Stats::ModificationType;
using Network::Shared::Configs::Stats::StatId;

/// One change to one stat: a piece of equipment, a buff, a skill level. It is immutable: to change the amount, remove
/// it and add a new one. Several containers may hold the same one.
class StatModificator {
public:
  virtual ~StatModificator() = default;
  virtual float Amount() const = 0;
};

/// A modificator with a fixed amount; its class says what the amount does.
class FixedStatModificator : public StatModificator {
public:
  explicit FixedStatModificator(float amount) : _amount(amount) {}
  float Amount() const override { return _amount; }

private:
  float _amount;
};

/// Adds a share of the stat: 0.1 is ten per cent more. Shares are summed before they are applied.
struct PercentageStatModificator : FixedStatModificator {
  using FixedStatModificator::FixedStatModificator;
};
/// Adds its amount.
struct AbsoluteStatModificator : FixedStatModificator {
  using FixedStatModificator::FixedStatModificator;
};
/// Multiplies the stat, after everything was added.
struct MultiplierStatModificator : FixedStatModificator {
  using FixedStatModificator::FixedStatModificator;
};
/// Keeps the stat from falling below its amount.
struct MinValueStatModificator : FixedStatModificator {
  using FixedStatModificator::FixedStatModificator;
};

/// A modificator whose amount follows other stats of the same container.
template <class TStatId>
class DependentStatModificator : public StatModificator {
public:
  virtual std::span<const TStatId> Dependencies() const = 0;
};

/// Adds another stat of the unit, multiplied: so many health points for a point of constitution.
class BaseStatModificator : public DependentStatModificator<StatId> {
public:
  /// The basic stat is one of the container to which the modificator will be added.
  BaseStatModificator(const IReadOnlyReactiveStat& basicStat, StatId basicStatId, float multiplier)
      : _basicStat(basicStat), _basicStatId(basicStatId), _multiplier(multiplier) {}

  float Multiplier() const { return _multiplier; }
  float Amount() const override { return _basicStat.Value() * _multiplier; }
  std::span<const StatId> Dependencies() const override { return {&_basicStatId, 1}; }

private:
  const IReadOnlyReactiveStat& _basicStat;
  StatId _basicStatId;
  float _multiplier;
};

using StatModificators = std::vector<std::shared_ptr<const StatModificator>>;

/// Passes a stat's initial value through its modificators: percentages, absolute amounts, shares of other stats,
/// multipliers, and last the floors, whatever the order in which they were added.
float ApplyModificators(float initialValue, const StatModificators& modificators);

}  // namespace Features::Units
