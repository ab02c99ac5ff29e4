#pragma once
#include "shared/data/Positions.h"

namespace Network::Shared::Configs::Items {

// A stored item may come from a newer version of the game and hold values that this one lacks.

bool IsKnown(Stats::StatId stat);
bool IsKnown(Stats::ModificationType type);
/// A position of an unknown kind is read as none.
bool IsKnown(const Positions::InventoryPosition& position);

}  // namespace Network::Shared::Configs::Items
