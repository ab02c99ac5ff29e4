/*
 * Lists the services of the hub scene, while SceneContext handles loading and building. Records
 * come first, then the hub's own services, the shared defaults, and finally the tips, the
 * objective trackers and the quest scripts. These calls only fill the list and building follows
 * once AddFeatures returns, so a line's position affects when its service is built, not whether
 * its dependencies are registered.
 */
#include "wiring/contexts/HubContext.h"

#include "analytics/ShopAnalytics.h"
#include "core/context/HubParameters.h"
#include "hub/ContextEntranceController.h"
#include "hub/HubChestsService.h"
#include "hub/HubCustomInteractablesService.h"
#include "hub/HubDefaultMarkersService.h"
#include "hub/HubMapService.h"
#include "hub/HubMarkersBadgesService.h"
#include "hub/HubPlayerSpawnService.h"
#include "hub/HubTipsService.h"
#include "hub/HubTownPortalService.h"
#include "hub/NPCService.h"
#include "quests/goals/ObjectiveTrackers.h"
#include "quests/scripts/QuestScriptsService.h"
#include "ui/dialogs/BetaEndService.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"

namespace Wiring {

using namespace Features;

void HubContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Parameters().Get<Core::HubSpawnParameters>());
  features.AddRecord(Parameters().Get<Core::HubLoadParameters>());
  // The dungeon and the boss level register false here.
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = true});

  features.Add<Units::UnitLooksService>();  // first, so that units are dressed as they spawn
  features.Add<Hub::NPCService, Player::INPCService>();
  features.Add<Hub::HubCustomInteractablesService>();
  features.Add<Hub::HubChestsService>();
  // Its interface type makes the list count as having a hero, which RegisterDefaultFeatures below
  // relies on to queue the hero services.
  features.Add<Hub::HubPlayerSpawnService, World::PlayerSpawnService>();
  features.Add<Hub::Interactable::ContextEntranceController>();
  features.Add<Hub::HubMapService, Minimap::IMapService>();
  features.Add<Hub::HubDefaultMarkersService>();
  features.Add<Hub::HubTownPortalService, TownPortal::TownPortalService>();
  features.Add<Beta::BetaEndService>();
  features.Add<Hub::HubMarkersBadgesService>();
  features.Add<Analytics::ShopAnalytics>();
  features.AddRecord(Quests::HubQuestScripts());
  RegisterDefaultFeatures(features);

  features.Add<Hub::HubTipsService>();  // last, so that it doesn't build the team's services early
  // The trackers follow the defaults, so QuestsService is built before them and receives an event
  // first.
  features.Add<Quests::KillEnemiesObjectiveTracker>();
  features.Add<Quests::SummonMercenaryObjectiveTracker>();
  features.Add<Quests::UpgradeMercenaryObjectiveTracker>();
  features.Add<Quests::InteractionObjectiveTracker>();
  features.Add<Quests::TalkObjectiveTracker>();
  features.Add<Quests::ReceiveHubItemObjectiveTracker>();
  features.Add<Quests::QuestScriptsService>();  // last: scripts need everything else in the scene
}

}  // namespace Wiring
