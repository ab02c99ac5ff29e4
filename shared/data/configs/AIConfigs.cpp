/*
 * Describes the AI settings and lists the kinds that an entry of AIConfig may have, since the
 * entries are held through their base type.
 */
#include "shared/data/configs/AIConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::AI {
DESCRIBE(UnitAIConfig)
DESCRIBE(SimpleEnemyUnitAIConfig)
DESCRIBE(ImpMageAIConfig)
DESCRIBE(GuardUnitAIConfig)
DESCRIBE(OneActionUnitAIConfig)
DESCRIBE(TrainingUnitAIConfig)
DESCRIBE(PortalUnit)
DESCRIBE(PortalLevel)
DESCRIBE(UterusFireballConfig)
DESCRIBE(UterusFireWaveConfig)
DESCRIBE(UterusHandsConfig)
DESCRIBE(UterusPortalsConfig)
DESCRIBE(UterusAIConfig)
DESCRIBE(AIConfig)

const KindsOf<UnitAIConfig>& UnitAIConfig::AllKinds() {
  // The base is listed too, so a unit can have plain settings with just Id and AIType. A new
  // derived record needs an entry here and a DESCRIBE line above.
  static const auto kinds = KindsOf<UnitAIConfig>()
                                .Add<UnitAIConfig>()
                                .Add<SimpleEnemyUnitAIConfig>()
                                .Add<ImpMageAIConfig>()
                                .Add<GuardUnitAIConfig>()
                                .Add<OneActionUnitAIConfig>()
                                .Add<TrainingUnitAIConfig>()
                                .Add<UterusAIConfig>();
  return kinds;
}
}  // namespace Network::Shared::Configs::AI
