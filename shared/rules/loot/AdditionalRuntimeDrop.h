#pragma once
#include "engine/base/Decimal.h"

namespace Backend::Shared::Services::Units {

/// An extra item that units of a type may drop while a quest is active.
struct AdditionalRuntimeDrop {
  Text ItemType;
  Decimal DropChance;  // 0 to 1

  bool operator==(const AdditionalRuntimeDrop&) const = default;
};

}  // namespace Backend::Shared::Services::Units
