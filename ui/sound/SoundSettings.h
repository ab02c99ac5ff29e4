#pragma once
#include "core/reactive/ReactiveValue.h"

namespace Features::Sounds {

/// What the player wants to hear, for the whole program. The SoundService keeps it on the device.
struct SoundSettings {
  /// Turned off, music runs on unheard, and sounds are not begun.
  static inline ReactiveValue<bool> EnableMusic{true};
  static inline ReactiveValue<bool> EnableSound{true};
};

}  // namespace Features::Sounds
