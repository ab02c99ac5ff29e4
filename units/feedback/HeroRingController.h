#pragma once
#include "core/resources/ResourcesService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// Puts a ring at the hero's feet, an edge around him and an arrow over his head, by which the player finds him in a
/// crowd. He is seen before whoever covers him.
class HeroRingController {
public:
  HeroRingController(const HeroUnitSelectionService& heroUnitSelectionService,
                     const Core::ResourcesService& resourcesService);
};

}  // namespace Features::Player
