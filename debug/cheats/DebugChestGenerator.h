#pragma once
#include "units/interaction/HeroUnitSelectionService.h"
#include "world/chests/ChestsService.h"

namespace Features::Debug {

/// Spawns chests in front of the hero.
class DebugChestGenerator {
public:
  DebugChestGenerator(Chests::ChestsService& chestsService,
                      const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// A chest of an unknown type is empty.
  void Spawn(const Text& chestType);

private:
  Chests::ChestsService& _chestsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
};

}  // namespace Features::Debug
