/*
 * Describes the leaderboard configuration and its nested rewards, in the Backend namespace unlike
 * the other configurations here.
 */
#include "shared/data/configs/LeaderboardConfigs.h"

#include "engine/base/Describe.h"

namespace Backend::Shared::Configs::Leaderboard {
DESCRIBE(LeaderboardPlaceEquipmentRewardConfig)
DESCRIBE(LeaderboardPlaceAdditionalRewardConfig)
DESCRIBE(LeaderboardPlaceRewardConfig)
DESCRIBE(LeaderboardConfig)
}  // namespace Backend::Shared::Configs::Leaderboard
