#include "units/stats/StatModificator.h"

namespace Features::Units {
namespace {

/// Goes through the modificators of one kind in the order in which they were added.
template <class T, class F>
float Fold(const StatModificators& modificators, float value, F combine) {
  for (const auto& modificator : modificators)
    if (dynamic_cast<const T*>(modificator.get())) value = combine(value, modificator->Amount());
  return value;
}

}  // namespace

float ApplyModificators(float initialValue, const StatModificators& modificators) {
  float value = initialValue * Fold<PercentageStatModificator>(modificators, 1, std::plus());
  value += Fold<AbsoluteStatModificator>(modificators, 0, std::plus());
  value += Fold<BaseStatModificator>(modificators, 0, std::plus());
  value = Fold<MultiplierStatModificator>(modificators, value, std::multiplies());
  return Fold<MinValueStatModificator>(modificators, value, [](float a, float b) { return std::max(a, b); });
}

}  // namespace Features::Units
