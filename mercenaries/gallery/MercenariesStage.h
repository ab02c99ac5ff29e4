#pragma once
#include "items/gallery/InventoryStage.h"

namespace Features::Mercenaries {

/// A player who has a team, one of each kind in reserve, and something to pay with, beside all that shows them.
class MercenariesStage : public Items::InventoryStage {
public:
  MercenariesStage(UIBuilder::Gallery& gallery, int members, bool isInTown = true);

  /// Puts the reserve's mercenary of this kind into a slot, in place of its occupant.
  void PutIntoTeam(const Text& type, int32_t slot);
};

}  // namespace Features::Mercenaries
