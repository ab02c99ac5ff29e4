#pragma once
#include "core/resources/ResourcesService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// Gives the hero a ring at his feet, an outline and an arrow over his head, so that the player finds him in a crowd.
/// He is drawn in front of units that cover him.
class HeroRingController {
public:
  HeroRingController(const HeroUnitSelectionService& heroUnitSelectionService,
                     const Core::ResourcesService& resourcesService);
};

}  // namespace Features::Player
