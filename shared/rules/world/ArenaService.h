/*
 * Declares the handler of the two arena operations, whose only lasting state is a counter in the
 * profile.
 */
#pragma once
#include "shared/data/configs/LeaderboardConfigs.h"
#include "shared/rules/inventory/PlayerInventoryService.h"

namespace Backend::Shared::Services::Arena {

/// Takes the entrance fee of the arena and counts the runs.
class ArenaService : public Handles<EnterArenaOperation, CompleteArenaOperation> {
public:
  ArenaService(ProfileArenaState& profileArenaState, const LeaderboardConfig& leaderboardConfig,
               SharedContext& sharedContext, Inventory::PlayerInventoryService& playerInventoryService,
               OperationCallbacksQueue& operationCallbacksQueue);

  // Queued only after the price has been paid, and carries no data.
  OperationCallback<> ArenaAccessGranted;

  // Read straight from the profile, so it includes a completion as soon as that has been
  // processed.
  int32_t CurrentArena() const { return _profileArenaState.CurrentArena; }

  void Process(const EnterArenaOperation& operation, DateTime utcTime) override;
  void Process(const CompleteArenaOperation& operation, DateTime utcTime) override;

private:
  // The service keeps references, so the profile state must outlive it.
  ProfileArenaState& _profileArenaState;
  const LeaderboardConfig& _leaderboardConfig;
  Inventory::PlayerInventoryService& _playerInventoryService;
};

}  // namespace Backend::Shared::Services::Arena
