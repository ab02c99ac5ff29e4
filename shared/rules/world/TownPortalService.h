#pragma once
#include "shared/rules/inventory/WorldInventoryService.h"

namespace Backend::Shared::Services::TownPortal {

/// Saves the dungeon that the hero left through a town portal, so that he can go on where he was.
class TownPortalService : public Handles<TownPortalEnteredOperation, TownPortalClosedOperation> {
public:
  TownPortalService(ProfileTownPortalState& profileTownPortalState, SharedContext& sharedContext,
                    Inventory::WorldInventoryService& worldInventoryService);

  bool PortalOpened() const { return _state.PortalOpened; }
  const Text& DungeonId() const { return _state.DungeonId; }
  int32_t DungeonSeed() const { return _state.DungeonSeed; }
  const List<UnitInstanceData>& Units() const { return _state.Units; }
  const List<ScheduledUnitData>& ScheduledUnits() const { return _state.ScheduledUnits; }
  const List<std::shared_ptr<ItemInstanceData>>& Items() const { return _state.Items; }
  Vector3Network PlayerPosition() const { return _state.PlayerPosition; }
  const List<Features::ExploredArea>& ExploredAreas() const { return _state.ExploredAreas; }

  /// Saves the dungeon, with everything that lies on its ground.
  void Process(const TownPortalEnteredOperation& operation, DateTime utcTime) override;
  void Process(const TownPortalClosedOperation& operation, DateTime utcTime) override;

private:
  ProfileTownPortalState& _state;
  Inventory::WorldInventoryService& _worldInventoryService;
};

}  // namespace Backend::Shared::Services::TownPortal
