#pragma once
#include "engine/base/Event.h"
#include "shared/data/Operations.h"
#include "shared/rules/ISharedOperationHandler.h"

namespace Backend::Shared::Services {
class SharedContext;
}

namespace Backend::Shared::Services::Units {

/// Notifies the other shared services of enemy deaths.
class UnitsService : public Handles<EnemyDiedOperation> {
public:
  explicit UnitsService(SharedContext& sharedContext);

  /// Raised synchronously with the unit's id and type.
  Event<Text, Text> EnemyUnitDied;

  void Process(const EnemyDiedOperation& operation, DateTime utcTime) override;
};

}  // namespace Backend::Shared::Services::Units
