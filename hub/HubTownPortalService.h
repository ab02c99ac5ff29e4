/*
 * The constructor decides once whether there is a portal to return by, and Return runs later, as
 * that portal's callback. The callback holds the address of this service, so the service has to
 * outlive the portal, and so do the objects behind its references.
 */
#pragma once
#include "backend/IBackendService.h"
#include "core/context/IContextSwitcher.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/rules/world/TownPortalService.h"
#include "world/portals/PortalsService.h"
#include "world/portals/TownPortalService.h"

namespace Features::Hub {

/// Spawns the portal back to the dungeon that the hero left by town portal, while the rules still store that dungeon.
class HubTownPortalService : public TownPortal::ArenaTownPortalService {
public:
  using SharedTownPortalService = Backend::Shared::Services::TownPortal::TownPortalService;
  using TownPortalConfig = Network::Shared::Configs::TownPortal::TownPortalConfig;
  using DungeonGenerationConfigs = Network::Shared::Configs::Generation::Dungeon::DungeonGenerationConfigs;

  HubTownPortalService(const SharedTownPortalService& townPortalSharedService, Network::IBackendService& backendService,
                       const TownPortalConfig& townPortalConfig, const DungeonGenerationConfigs& dungeons,
                       IContextSwitcher& contextSwitcher, Portals::PortalsService& portalsService);

private:
  void Return();

  // Read again by Return when the callback runs, so the state passed on is the one stored at that
  // moment.
  const SharedTownPortalService& _townPortalSharedService;
  Network::IBackendService& _backendService;
  IContextSwitcher& _contextSwitcher;
};

}  // namespace Features::Hub
