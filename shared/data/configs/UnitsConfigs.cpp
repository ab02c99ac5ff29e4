/*
 * Expands DESCRIBE for the unit, team and attack records. Each group stands in the namespace that
 * declares it, because the type names are written unqualified.
 */
#include "shared/data/configs/UnitsConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Units {
DESCRIBE(DefaultAttachment)
DESCRIBE(AdditionalAttachment)
DESCRIBE(UnitData)
DESCRIBE(UnitsConfig)
}  // namespace Network::Shared::Configs::Units

namespace Network::Shared::Configs::Teams {
DESCRIBE(Relation)
DESCRIBE(TeamData)
DESCRIBE(TeamsConfig)
}  // namespace Network::Shared::Configs::Teams

namespace Network::Shared::Configs::Attack {
DESCRIBE(AttackConfig)
}  // namespace Network::Shared::Configs::Attack
