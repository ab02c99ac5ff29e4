#pragma once
#include "engine/base/Decimal.h"

namespace Backend::Shared::Services::Units {

/// An item that a quest lets units of a kind drop while it runs.
struct AdditionalRuntimeDrop {
  Text ItemType;
  Decimal DropChance;  // 0 to 1

  bool operator==(const AdditionalRuntimeDrop&) const = default;
};

}  // namespace Backend::Shared::Services::Units
