#pragma once
#include "engine/base/EnumNames.h"
#include "shared/data/Components.h"
#include "shared/data/Positions.h"

namespace Network::Shared::Configs::Items {

// A stored item may come from a newer version of the game and hold values that this one lacks.

inline bool IsKnown(Stats::StatId stat) { return !Engine::EnumName(stat).empty(); }
inline bool IsKnown(Stats::ModificationType type) { return !Engine::EnumName(type).empty(); }

/// A position of an unknown kind is read as none.
inline bool IsKnown(const Positions::InventoryPosition& position) {
  auto* slot = position.As<Positions::EquipmentInventoryPosition>();
  return slot ? !Engine::EnumName(slot->EquipmentType).empty() : !position.IsNone();
}

}  // namespace Network::Shared::Configs::Items
