#pragma once
#include "core/reactive/ReactiveValue.h"

namespace Features::Sounds {

/// The player's application-wide sound settings. SoundService stores them on the device.
struct SoundSettings {
  /// When off, music keeps playing muted, and sounds are not started.
  static inline ReactiveValue<bool> EnableMusic{true};
  static inline ReactiveValue<bool> EnableSound{true};
};

}  // namespace Features::Sounds
