/*
 * Applies the DESCRIBE macro to the points record, without any logic.
 */
#include "skills/learning/StatsDistributionSaveData.h"

#include "engine/base/Describe.h"

namespace Features::Leveling {

DESCRIBE(StatsDistributionSaveData)

}  // namespace Features::Leveling
