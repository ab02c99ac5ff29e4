/*
 * Turns the dungeon state kept by the shared town portal rules into a way back. The constructor
 * checks that a portal is open and that its dungeon is still configured, then spawns a portal
 * whose callback is Return. Return packs the kept state into a CurrentDungeonConfig, tells the
 * backend that the portal is closed, and switches to the dungeon context with that config.
 */
#include "hub/HubTownPortalService.h"

#include "core/container/Service.h"
#include "core/context/CurrentDungeonConfig.h"
#include "engine/base/Log.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Hub {

using Network::AsEngineVector;
using Network::Shared::Configs::Generation::Dungeon::DungeonGenerationConfig;

HubTownPortalService::HubTownPortalService(const SharedTownPortalService& townPortalSharedService,
                                           Network::IBackendService& backendService,
                                           const TownPortalConfig& townPortalConfig,
                                           const DungeonGenerationConfigs& dungeons, IContextSwitcher& contextSwitcher,
                                           Portals::PortalsService& portalsService)
    : _townPortalSharedService(townPortalSharedService),
      _backendService(backendService),
      _contextSwitcher(contextSwitcher) {
  if (!townPortalSharedService.PortalOpened()) return;
  const Text& dungeon = townPortalSharedService.DungeonId();
  // A stored id can outlive its config. That case is logged and no portal is spawned, so Return
  // does not run for a dungeon that was missing here.
  if (std::ranges::find(dungeons.Data, dungeon, &DungeonGenerationConfig::Id) == dungeons.Data.end())
    Log::Error("The portal stays closed: the dungeon {} behind it no longer exists", dungeon);
  else
    portalsService.SpawnPortal("TownPortal", AsEngineVector(townPortalConfig.HUBPosition), FromEuler({}),
                               [this] { Return(); });
}

void HubTownPortalService::Return() {
  // Gives the new context collections of its own, shared and const, that do not depend on the
  // stored ones.
  auto copy = [](const auto& kept) { return std::make_shared<const std::remove_cvref_t<decltype(kept)>>(kept); };
  // Has to be filled before the operation below, after which the id, the seed and the units could
  // no longer be read.
  CurrentDungeonConfig dungeon{.Id = _townPortalSharedService.DungeonId(),
                               .Seed = _townPortalSharedService.DungeonSeed(),
                               .Spawned = copy(_townPortalSharedService.Units()),
                               .Scheduled = copy(_townPortalSharedService.ScheduledUnits()),
                               .Items = copy(_townPortalSharedService.Items()),
                               .ExploredAreas = copy(_townPortalSharedService.ExploredAreas()),
                               .SpawnPosition = AsEngineVector(_townPortalSharedService.PlayerPosition())};
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::TownPortalClosedOperation());  // clears the state
  _contextSwitcher.SwitchContext(ContextType::Dungeon, ContextParameters().Append(std::move(dungeon)));
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubTownPortalService>;
