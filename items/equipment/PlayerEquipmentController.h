/*
 * Offers the equipment logic with a constructor that takes services alone and derives the
 * inventory and the unit from them.
 */
#pragma once
#include "items/equipment/EquipmentController.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Items::Controllers {

/// The hero's EquipmentController.
class PlayerEquipmentController : public EquipmentController {
public:
  // The base class keeps references to the units, looks and attack services, so these must outlive
  // this object.
  PlayerEquipmentController(const Units::UnitsService& unitsService, const Units::UnitLooksService& unitLooksService,
                            Player::AttackController& attackController,
                            const Player::HeroUnitSelectionService& heroUnitSelectionService,
                            Backend::Shared::Services::Inventory::PlayerInventoryService& playerInventoryService);
};

}  // namespace Features::Items::Controllers
