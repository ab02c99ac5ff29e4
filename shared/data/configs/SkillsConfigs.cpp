/*
 * Applies DESCRIBE to the skill records and lists the kinds of UseCondition that a SkillConfig can
 * point to.
 */
#include "shared/data/configs/SkillsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Skills {
DESCRIBE(EnemiesAround)
DESCRIBE(TeammateHealthLowerThen)
DESCRIBE(DeadTeammatesAround)
DESCRIBE(SkillStatValue)
DESCRIBE(SkillStatBuff)
DESCRIBE(SkillLevelData)
DESCRIBE(SkillConfig)
DESCRIBE(StartSkillConfig)
DESCRIBE(StatDisplayConfig)
DESCRIBE(SkillsConfig)

const KindsOf<UseCondition>& UseCondition::AllKinds() {
  // UseCondition has no fields or RECORD, so only its three derived types are described and
  // listed.
  static const auto kinds =
      KindsOf<UseCondition>().Add<EnemiesAround>().Add<TeammateHealthLowerThen>().Add<DeadTeammatesAround>();
  return kinds;
}
}  // namespace Network::Shared::Configs::Skills
