#pragma once
#include "engine/base/Event.h"
#include "shared/data/Operations.h"
#include "shared/rules/ISharedOperationHandler.h"

namespace Backend::Shared::Services {
class SharedContext;
}

namespace Backend::Shared::Services::Units {

/// Tells the other shared services of enemies that died.
class UnitsService : public Handles<EnemyDiedOperation> {
public:
  explicit UnitsService(SharedContext& sharedContext);

  /// The unit's id and its kind, at once.
  Event<Text, Text> EnemyUnitDied;

  void Process(const EnemyDiedOperation& operation, DateTime utcTime) override;
};

}  // namespace Backend::Shared::Services::Units
