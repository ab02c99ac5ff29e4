/*
 * Describes the fraction records and registers the concrete buffs that a FractionBuff pointer may
 * stand for.
 */
#include "shared/data/configs/FractionsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Fractions {
DESCRIBE(FractionStatBuff)
DESCRIBE(FractionSkillStatBuff)
DESCRIBE(FractionWeaponBuff)
DESCRIBE(FractionBuffLevel)
DESCRIBE(FractionConfig)
DESCRIBE(FractionsConfig)

const KindsOf<FractionBuff>& FractionBuff::AllKinds() {
  // FractionBuffLevel holds its buffs by base pointer, so a new buff type needs an Add here
  // besides its DESCRIBE.
  static const auto kinds =
      KindsOf<FractionBuff>().Add<FractionStatBuff>().Add<FractionSkillStatBuff>().Add<FractionWeaponBuff>();
  return kinds;
}
}  // namespace Network::Shared::Configs::Fractions
