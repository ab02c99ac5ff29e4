#pragma once
#include "engine/base/Text.h"

namespace Features::Units {

enum class UnitSoundType { Attack, AttackHit };

/// The sounds of one kind that a unit makes with what it holds: one of them is played each time.
struct SoundView {
  explicit SoundView(UnitSoundType type) : Type(type) {}

  UnitSoundType Type;
  std::vector<Text> Sounds;
};

}  // namespace Features::Units
