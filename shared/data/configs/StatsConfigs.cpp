/*
 * Expands DESCRIBE for the stat records. The two class templates are described separately for
 * StatId and SkillStatId, each as an explicit specialisation, hence the "template <>" lines.
 */
#include "shared/data/configs/StatsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Stats {
DESCRIBE(DefaultStatParameters)
template <>
DESCRIBE(StatFormatParameters<Stats::StatId>)
template <>
DESCRIBE(StatFormatParameters<Skills::SkillStatId>)
template <>
DESCRIBE(StatLocalization<Stats::StatId>)
template <>
DESCRIBE(StatLocalization<Skills::SkillStatId>)
DESCRIBE(DependentStatModificationParameters)
DESCRIBE(StatDependency)
DESCRIBE(StatsConfig)
DESCRIBE(RuntimeStatsConfig)
DESCRIBE(RuntimeStatsConfigs)
}  // namespace Network::Shared::Configs::Stats
