/*
 * Turns the entering of a town portal into a snapshot in the profile, and its closing into an
 * empty one. The snapshot combines the enemies, areas, position and seed sent with the operation
 * with the items taken out of the world inventory.
 */
#include "shared/rules/world/TownPortalService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::TownPortal {

TownPortalService::TownPortalService(ProfileTownPortalState& profileTownPortalState, SharedContext& sharedContext,
                                     Inventory::WorldInventoryService& worldInventoryService)
    : Handles(sharedContext), _state(profileTownPortalState), _worldInventoryService(worldInventoryService) {}

void TownPortalService::Process(const TownPortalEnteredOperation& operation, DateTime) {
  // Cleared first, because the lists below are only appended to and would otherwise mix two
  // dungeons.
  _state = ProfileTownPortalState();
  auto& world = _worldInventoryService.InventoryController();
  // Walks over a copy, since RemoveItem changes the inventory during the loop. The state shares
  // ownership of each item's data, which therefore survives the removal.
  for (const ItemInstance& item : std::vector(world.Items())) {
    _state.Items.push_back(item.Data);
    world.RemoveItem(item);
  }
  for (const SpawnedEnemyData& unit : operation.Units)
    _state.Units.push_back({unit.UnitId, unit.UnitTypeId, unit.AIType, unit.Position, unit.Health});
  // Unlike the units above, scheduled ones are saved without health.
  for (const ScheduledEnemyData& unit : operation.ScheduledUnits)
    _state.ScheduledUnits.push_back({unit.UnitId, unit.UnitTypeId, unit.AIType, unit.Position});
  for (const Operations::ExploredArea& area : operation.ExploredAreas) _state.ExploredAreas.push_back({area.X, area.Y});
  _state.PlayerPosition = operation.Position;
  _state.PortalOpened = true;
  _state.DungeonSeed = operation.DungeonSeed;
  _state.DungeonId = operation.DungeonId;
}

void TownPortalService::Process(const TownPortalClosedOperation&, DateTime) { _state = ProfileTownPortalState(); }

}  // namespace Backend::Shared::Services::TownPortal

template struct Core::Service<Backend::Shared::Services::TownPortal::TownPortalService>;
