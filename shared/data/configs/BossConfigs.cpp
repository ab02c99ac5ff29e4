/*
 * Describes the boss level and its stages to the engine.
 */
#include "shared/data/configs/BossConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Uterus {
DESCRIBE(UterusBossStage)
DESCRIBE(UterusBossConfig)
}  // namespace Network::Shared::Configs::Uterus
