#pragma once
#include "units/registry/UnitId.h"

namespace Features::Player::Skills::Buffs {

using Units::UnitId;

/// A temporary status effect on one unit.
class IBuff {
public:
  virtual ~IBuff() = default;

  /// The target is alive at this point, but the source may be dead or despawned.
  virtual void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) = 0;
  /// Called when the buff expires, or when the target dies or is despawned. The target can still be looked up.
  virtual void OnRemoved() = 0;
  /// Called every frame between OnAdded and OnRemoved, with the target alive.
  virtual void Update() {}
};

}  // namespace Features::Player::Skills::Buffs
