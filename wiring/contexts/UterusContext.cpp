/*
 * Lists the services of the boss scene. Its own entries come before the shared defaults, and
 * unlike the hub and the dungeon it adds nothing after them, neither objective trackers nor
 * QuestScriptsService.
 */
#include "wiring/contexts/UterusContext.h"

#include "core/context/HubParameters.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"
#include "world/boss/BossExitService.h"
#include "world/boss/UterusLootService.h"
#include "world/boss/UterusMapService.h"
#include "world/boss/UterusPlayerSpawnService.h"
#include "world/boss/UterusUnitBehaviourBuilder.h"
#include "world/portals/TownPortalService.h"
#include "world/spawn/NPCServiceStub.h"

namespace Wiring {

using namespace Features;

void UterusContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = false});
  features.Add<Units::UnitLooksService>();  // first, so that units are dressed as they spawn
  // Counts as the hero's spawn for the list, so it has to precede RegisterDefaultFeatures.
  features.Add<Bosses::UterusPlayerSpawnService, World::PlayerSpawnService>();
  features.Add<Bosses::UterusBossSpawnService>();
  features.Add<Bosses::BossExitService>();
  // These four queue no build step: each is built when something first resolves it, so their order
  // here has no effect.
  features.AddOnDemand<Bosses::UterusStagesService>();
  features.AddOnDemand<Bosses::UterusHandsService>();
  features.AddOnDemand<Bosses::UterusPortalsService>();
  features.AddOnDemand<Bosses::UterusArts>();
  features.Add<AI::UterusUnitBehaviourBuilder>();
  features.Add<Bosses::UterusLootService>();
  features.Add<TownPortal::ArenaTownPortalService, TownPortal::TownPortalService>();
  features.Add<Bosses::UterusMapService, Minimap::IMapService>();
  features.Add<World::NPCServiceStub, Player::INPCService>();
  RegisterDefaultFeatures(features);
}

}  // namespace Wiring
