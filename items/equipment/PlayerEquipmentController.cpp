/*
 * Ties the equipment logic to the selected hero and to the equipment part of the player's
 * inventory.
 */
#include "items/equipment/PlayerEquipmentController.h"

#include "core/container/Service.h"

namespace Features::Items::Controllers {

// The hero's id is read once, here, so the hero has to be selected beforehand. A later selection
// does not change which unit is dressed.
PlayerEquipmentController::PlayerEquipmentController(
    const Units::UnitsService& unitsService, const Units::UnitLooksService& unitLooksService,
    Player::AttackController& attackController, const Player::HeroUnitSelectionService& heroUnitSelectionService,
    Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService)
    : EquipmentController(unitsService, unitLooksService, attackController,
                          playerInventoryService.EquipmentController(), heroUnitSelectionService.SelectedHeroId()) {}

}  // namespace Features::Items::Controllers

template struct Core::Service<Features::Items::Controllers::PlayerEquipmentController>;
