#pragma once
#include "units/registry/UnitId.h"

namespace Features::Player::Skills::Buffs {

using Units::UnitId;

/// Something that has befallen one unit for a while.
class IBuff {
public:
  virtual ~IBuff() = default;

  /// Both units are on the field. From then on either may leave.
  virtual void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) = 0;
  /// Its time is over, or the target has died.
  virtual void OnRemoved() = 0;
  /// Called in each frame between the two.
  virtual void Update() {}
};

}  // namespace Features::Player::Skills::Buffs
