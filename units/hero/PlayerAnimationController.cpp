#include "units/hero/PlayerAnimationController.h"

#include "core/container/Service.h"

namespace Features::Units {

PlayerAnimationController::PlayerAnimationController(UnitsService& unitsService,
                                                     const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                                     IEquipmentController& playerEquipmentController)
    : SpawnedUnitAnimatorController(unitsService, playerEquipmentController,
                                    heroUnitSelectionService.SelectedHeroId()) {}

}  // namespace Features::Units

template struct Core::Service<Features::Units::PlayerAnimationController>;
