#pragma once
#include "items/gallery/InventoryStage.h"

namespace Features::Mercenaries {

/// Gallery fixture: a player with a team, one mercenary of each type in reserve and some currency, plus the services
/// that show them.
class MercenariesStage : public Items::InventoryStage {
public:
  MercenariesStage(UIBuilder::Gallery& gallery, int members, bool isInTown = true);

  /// Puts the reserve's mercenary of this kind into a slot, in place of its occupant.
  void PutIntoTeam(const Text& type, int32_t slot);
};

}  // namespace Features::Mercenaries
