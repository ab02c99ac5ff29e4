/*
 * Describes the records that furnish the hub: NPCs, chests, the town portal, the dungeon gate and
 * interactables.
 */
#include "shared/data/configs/HubConfigs.h"

#include "engine/base/Describe.h"

namespace Network::Shared::Configs::Generation::Hub::Spawn::NPCs {
DESCRIBE(NPCData)
DESCRIBE(NPCsConfig)
}  // namespace Network::Shared::Configs::Generation::Hub::Spawn::NPCs

namespace Network::Shared::Configs::Hub {
DESCRIBE(HubChestConfig)
DESCRIBE(HubChestsConfig)
}  // namespace Network::Shared::Configs::Hub

namespace Network::Shared::Configs::TownPortal {
// A single record rather than a list, so the configuration holds one position for the portal.
DESCRIBE(TownPortalConfig)
}  // namespace Network::Shared::Configs::TownPortal

namespace Network::Shared::Configs::Context {
DESCRIBE(ContextEntranceConfig)
}  // namespace Network::Shared::Configs::Context

namespace Network::Shared::Configs::Interactions {
// InteractableConfig defines a type of object, while HubInteractableConfig places one in the hub
// and refers to a type by its Type text.
DESCRIBE(InteractableConfig)
DESCRIBE(InteractablesConfig)
DESCRIBE(HubInteractableConfig)
DESCRIBE(HubInteractablesConfig)
}  // namespace Network::Shared::Configs::Interactions
