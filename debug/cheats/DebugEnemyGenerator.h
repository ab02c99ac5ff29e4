#pragma once
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Debug {

/// Calls units to the hero: enemies or whoever else.
class DebugEnemyGenerator {
public:
  DebugEnemyGenerator(Units::UnitsService& unitsService,
                      const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// One unit right before the hero, with the mind of this name. Fails when its type is unknown.
  void Spawn(const Text& unitType, const Text& aiType);

private:
  Units::UnitsService& _unitsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
};

}  // namespace Features::Debug
