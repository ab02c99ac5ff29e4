#include "shared/data/configs/BattlePassConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::BattlePass {
DESCRIBE(BattlePassReward)
DESCRIBE(BattlePassLevel)
DESCRIBE(BattlePassSeason)
DESCRIBE(BattlePassConfig)
}  // namespace Network::Shared::Configs::BattlePass
