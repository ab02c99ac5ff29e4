#pragma once
#include "engine/base/Record.h"

namespace Features::Leveling {

/// The hero's level and experience. No scene or service uses this record: the profile stores these values.
struct LevelSaveData {
  int32_t Level = 1;
  int32_t Experience = 0;

  RECORD(Level, Experience)
};

}  // namespace Features::Leveling
