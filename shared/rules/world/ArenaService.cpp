#include "shared/rules/world/ArenaService.h"

#include "core/container/Service.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Arena {

ArenaService::ArenaService(ProfileArenaState& profileArenaState, const LeaderboardConfig& leaderboardConfig,
                           SharedContext& sharedContext, Inventory::PlayerInventoryService& playerInventoryService,
                           OperationCallbacksQueue& operationCallbacksQueue)
    : ArenaAccessGranted(operationCallbacksQueue),
      _profileArenaState(profileArenaState),
      _leaderboardConfig(leaderboardConfig),
      _playerInventoryService(playerInventoryService) {
  sharedContext.RegisterHandler<EnterArenaOperation>(*this);
  sharedContext.RegisterHandler<CompleteArenaOperation>(*this);
}

void ArenaService::Process(const EnterArenaOperation&, DateTime) {
  const PriceItem price[] = {{_leaderboardConfig.PriceItemType, _leaderboardConfig.Price}};
  if (!_playerInventoryService.Affords(price)) return;
  _playerInventoryService.Pay(price);
  ArenaAccessGranted.Enqueue();
}

void ArenaService::Process(const CompleteArenaOperation&, DateTime) {
  _profileArenaState.CurrentArena = AddWrapped(_profileArenaState.CurrentArena, 1);
}

}  // namespace Backend::Shared::Services::Arena

template struct Core::Service<Backend::Shared::Services::Arena::ArenaService>;
