/*
 * Applies the DESCRIBE macro to the level record; there is no logic.
 */
#include "skills/learning/LevelSaveData.h"

#include "engine/base/Describe.h"

namespace Features::Leveling {

DESCRIBE(LevelSaveData)

}  // namespace Features::Leveling
