/*
 * Passes the id and type of each dead enemy on as the EnemyUnitDied event; the service keeps no
 * state, so any consequence is up to the subscribers.
 */
#include "shared/rules/world/UnitsService.h"

#include "core/container/Service.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Units {

UnitsService::UnitsService(SharedContext& sharedContext) : Handles(sharedContext) {}

void UnitsService::Process(const EnemyDiedOperation& operation, DateTime) {
  EnemyUnitDied.Raise(operation.UnitId, operation.UnitTypeId);
}

}  // namespace Backend::Shared::Services::Units

template struct Core::Service<Backend::Shared::Services::Units::UnitsService>;
