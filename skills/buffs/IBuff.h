#pragma once
#include "units/registry/UnitId.h"

namespace Features::Player::Skills::Buffs {

using Units::UnitId;

/// A temporary status effect on one unit.
class IBuff {
public:
  virtual ~IBuff() = default;

  /// The target is spawned at this point, but the source may not be. Either may be despawned later.
  virtual void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) = 0;
  /// Called when the buff expires or the target dies.
  virtual void OnRemoved() = 0;
  /// Called every frame between OnAdded and OnRemoved.
  virtual void Update() {}
};

}  // namespace Features::Player::Skills::Buffs
