/*
 * Charges the configured price for entering the arena and counts completed runs in the profile.
 * The two operations are handled independently: a payment leads to the ArenaAccessGranted
 * callback, a completion changes only the counter.
 */
#include "shared/rules/world/ArenaService.h"

#include "core/container/Service.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Arena {

ArenaService::ArenaService(ProfileArenaState& profileArenaState, const LeaderboardConfig& leaderboardConfig,
                           SharedContext& sharedContext, Inventory::PlayerInventoryService& playerInventoryService,
                           OperationCallbacksQueue& operationCallbacksQueue)
    : Handles(sharedContext),
      ArenaAccessGranted(operationCallbacksQueue),
      _profileArenaState(profileArenaState),
      _leaderboardConfig(leaderboardConfig),
      _playerInventoryService(playerInventoryService) {}

void ArenaService::Process(const EnterArenaOperation&, DateTime) {
  const PriceItem price[] = {{_leaderboardConfig.PriceItemType, _leaderboardConfig.Price}};
  // A player who can't pay loses nothing and gets no callback.
  if (!_playerInventoryService.CheckPayment(price)) return;
  _playerInventoryService.Pay(price);
  ArenaAccessGranted.Enqueue();
}

void ArenaService::Process(const CompleteArenaOperation&, DateTime) {
  // Saturating addition, so that a counter at its upper limit stays there instead of overflowing.
  _profileArenaState.CurrentArena = AddSaturated(_profileArenaState.CurrentArena, 1);
}

}  // namespace Backend::Shared::Services::Arena

template struct Core::Service<Backend::Shared::Services::Arena::ArenaService>;
