/*
 * Describes the battle pass settings and rejects unusable ones after reading.
 */
#include "shared/data/configs/BattlePassConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::BattlePass {
DESCRIBE(BattlePassReward)
DESCRIBE(BattlePassLevel)
DESCRIBE(BattlePassSeason)
DESCRIBE(BattlePassConfig)

void BattlePassConfig::AfterRead() const {
  // Seasons that repeat in a cycle need at least one entry and a positive length.
  if (Seasons.empty() || SeasonDurationSeconds <= 0)
    throw std::invalid_argument("the battle pass has no seasons, or they last no time");
}
}  // namespace Network::Shared::Configs::BattlePass
