/*
 * Ties each concrete attack type to the number that stands for it in serialized data, and holds
 * the types' descriptions.
 */
#include "shared/data/Attacks.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Items::Components {
DESCRIBE(AttackSound)
}

namespace Network::Shared::Configs::Units::Attack {

const KindsOf<AttackInfoData>& AttackInfoData::AllKinds() {
  // Reader::ReadPolymorphic looks up such numbers: a 2 makes a MeleeAttackInfoData. Changing one
  // would turn stored attacks into another kind.
  static const auto kinds = KindsOf<AttackInfoData>()
                                .Add<BowRangeAttackInfoData>(0)
                                .Add<ChargedAttackInfoData>(1)
                                .Add<MeleeAttackInfoData>(2)
                                .Add<RangeAttackInfoData>(3);
  return kinds;
}

DESCRIBE(RangeAttackInfoData)
DESCRIBE(BowRangeAttackInfoData)
DESCRIBE(ChargedAttackInfoData)
DESCRIBE(MeleeAttackInfoData)

}  // namespace Network::Shared::Configs::Units::Attack
