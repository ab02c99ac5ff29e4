/*
 * Describes the aura records and lists their kinds, so that an aura held as AuraData can be
 * handled as its derived type.
 */
#include "shared/data/configs/AurasConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Auras {
DESCRIBE(AuraData)
DESCRIBE(FrostAuraData)
DESCRIBE(FireAuraData)
DESCRIBE(PoisonAuraData)
DESCRIBE(SpeedAuraData)
DESCRIBE(LifeStealAuraData)
DESCRIBE(DamageReflectionAuraData)
DESCRIBE(ProjectileBlockingAuraData)
DESCRIBE(NoSkillsAuraData)

const KindsOf<AuraData>& AuraData::AllKinds() {
  // FireAuraData and NoSkillsAuraData add no fields to the base, so only their kind tells them
  // apart. A new aura must be added here as well as described above.
  static const auto kinds = KindsOf<AuraData>()
                                .Add<AuraData>()
                                .Add<FrostAuraData>()
                                .Add<FireAuraData>()
                                .Add<PoisonAuraData>()
                                .Add<SpeedAuraData>()
                                .Add<LifeStealAuraData>()
                                .Add<DamageReflectionAuraData>()
                                .Add<ProjectileBlockingAuraData>()
                                .Add<NoSkillsAuraData>();
  return kinds;
}
}  // namespace Network::Shared::Configs::Auras
