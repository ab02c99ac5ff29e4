/*
 * Places a chest of a requested type relative to the hero's view, and does nothing while there is
 * no hero.
 */
#include "debug/cheats/DebugChestGenerator.h"

#include "core/container/Service.h"

namespace Features::Debug {

DebugChestGenerator::DebugChestGenerator(Chests::ChestsService& chestsService,
                                         const Player::HeroUnitSelectionService& heroUnitSelectionService)
    : _chestsService(chestsService), _heroUnitSelectionService(heroUnitSelectionService) {}

void DebugChestGenerator::Spawn(const Text& chestType) {
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return;
  const Transform& place = hero->View.GetTransform();
  // A hero at (2, 0, 3) facing (0, 0, 1) gets a chest at (2, 0, 4) that faces (0, 0, -1), back
  // towards him.
  _chestsService.SpawnChest(chestType, place.Position() + place.Forward(), LookRotation(-place.Forward()));
}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugChestGenerator>;
