#pragma once
#include "core/reactive/ReactiveValue.h"
#include "engine/assets/Atlas.h"
#include "engine/base/Color.h"
#include "engine/base/Text.h"

namespace Features::Mercenaries {

/// One thing that a fraction gives its members, ready to be written down.
struct FractionBuffModel {
  Text Name;
  float Value = 0;
  std::string FormattedValue;
};

/// One fraction as windows show it. Its service writes it, the others get it const.
struct FractionModel {
  static constexpr int MaxSlotsCount = 4;

  const Text Id;
  const Sprite* const Icon;  // none when the picture is missing
  const Engine::Color Color;
  const Text Name;
  std::vector<FractionBuffModel> Buffs = {};  // that hold now; they change before OccupiedSlotsCount tells
  ReactiveValue<int> BuffsLevel{0};           // counted from 1, 0 while too few are together
  ReactiveValue<int> OccupiedSlotsCount{0};   // its members in the team, the dead too
};

using IReadOnlyFractionModel = const FractionModel;

}  // namespace Features::Mercenaries
