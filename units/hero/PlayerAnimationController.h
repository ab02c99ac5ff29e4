#pragma once
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/looks/UnitAnimationController.h"

namespace Features::Units {

/// Chooses the hero's animations to suit the items he holds.
class PlayerAnimationController : public SpawnedUnitAnimatorController {
public:
  PlayerAnimationController(UnitsService& unitsService,
                            const Player::HeroUnitSelectionService& heroUnitSelectionService,
                            IEquipmentController& playerEquipmentController);
};

}  // namespace Features::Units
