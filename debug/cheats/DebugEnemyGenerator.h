#pragma once
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Debug {

/// Spawns units of any type near the hero.
class DebugEnemyGenerator {
public:
  DebugEnemyGenerator(Units::UnitsService& unitsService,
                      const Player::HeroUnitSelectionService& heroUnitSelectionService);

  /// Spawns one unit in front of the hero, with this id from AIConfig. Throws for an unknown unit type.
  void Spawn(const Text& unitType, const Text& aiType);

private:
  Units::UnitsService& _unitsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
};

}  // namespace Features::Debug
