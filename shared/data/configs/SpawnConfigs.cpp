/*
 * Expands DESCRIBE once for each record that the header declares, inside the namespace of its
 * type. The hub and boss level configs get entries of their own beside their base.
 */
#include "shared/data/configs/SpawnConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Spawn {
DESCRIBE(SpawnPoint)
DESCRIBE(SpawnConfig)
}  // namespace Network::Shared::Configs::Spawn

namespace Network::Shared::Configs::Hub {
DESCRIBE(HubSpawnConfig)
}  // namespace Network::Shared::Configs::Hub

namespace Network::Shared::Configs::Uterus {
DESCRIBE(UterusSpawnConfig)
}  // namespace Network::Shared::Configs::Uterus

namespace Network::Shared::Configs::Routes {
DESCRIBE(RouteConfig)
DESCRIBE(RoutesConfig)
}  // namespace Network::Shared::Configs::Routes
