/*
 * Lists the services of the arena: its own choices first, then the common set from
 * RegisterDefaultFeatures.
 */
#include "wiring/contexts/ArenaContext.h"

#include "core/context/HubParameters.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"
#include "world/arena/ArenaMapService.h"
#include "world/arena/ArenaPlayerSpawnService.h"
#include "world/arena/ArenaPortalService.h"
#include "world/portals/TownPortalService.h"
#include "world/spawn/NPCServiceStub.h"

namespace Wiring {

using namespace Features;

void ArenaContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = false});
  features.Add<Units::UnitLooksService>();  // first, so that units are dressed as they spawn
  // The second type is the one that others ask for: whoever needs a PlayerSpawnService gets the
  // arena's version. The same goes for the town portal and the map below.
  features.Add<Arena::ArenaPlayerSpawnService, World::PlayerSpawnService>();
  features.Add<TownPortal::ArenaTownPortalService, TownPortal::TownPortalService>();
  features.Add<Arena::ArenaMapService, Minimap::IMapService>();
  features.Add<Arena::ArenaEnemySpawnService>();
  features.Add<Arena::ArenaLootGenerationService>();
  features.Add<Arena::ArenaPortalService>();
  features.AddOnDemand<Arena::ArenaModeService>();
  // Features that ask for an INPCService get this stub in the arena.
  features.Add<World::NPCServiceStub, Player::INPCService>();
  RegisterDefaultFeatures(features);
}

}  // namespace Wiring
