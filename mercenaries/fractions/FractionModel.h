#pragma once
#include "core/reactive/ReactiveValue.h"
#include "engine/assets/Atlas.h"
#include "engine/base/Color.h"
#include "engine/base/Text.h"

namespace Features::Mercenaries {

/// One buff that a fraction gives its members, formatted for display.
struct FractionBuffModel {
  Text Name;
  float Value = 0;
  std::string FormattedValue;
};

/// One fraction as windows show it. Only FractionService writes it.
struct FractionModel {
  static constexpr int MaxSlotsCount = 4;

  const Text Id;
  const Sprite* const Icon;  // null when the sprite is missing
  const Engine::Color Color;
  const Text Name;
  std::vector<FractionBuffModel> Buffs = {};  // active now; updated before OccupiedSlotsCount notifies
  ReactiveValue<int> BuffsLevel{0};           // counted from 1; 0 with too few members in the team
  ReactiveValue<int> OccupiedSlotsCount{0};   // its members in the team, the dead too
};

using IReadOnlyFractionModel = const FractionModel;

}  // namespace Features::Mercenaries
