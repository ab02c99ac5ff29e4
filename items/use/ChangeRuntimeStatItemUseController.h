/*
 * Handles items that carry a ChangeRuntimeStatComponent. Its constructor registers it with
 * ItemsUseController, which from then on offers it used items through TryUse.
 */
#pragma once
#include "core/pool/PoolExtensions.h"
#include "items/use/ItemsUseController.h"
#include "units/combat/HealController.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/sound/SoundService.h"

namespace Features::Items::Use {

/// Potions, which restore the hero's health or mana. One that would have no effect is not consumed.
class ChangeRuntimeStatItemUseController : public IItemUseController {
public:
  ChangeRuntimeStatItemUseController(const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                     Player::HealController& healController,
                                     ComponentsPoolService& componentsPoolService, Sounds::SoundService& soundService,
                                     ItemsUseController& itemsUseController);

  // Returning true ends the search for a controller and makes ItemsUseController raise ItemUsed;
  // false passes the item on to the next one.
  bool TryUse(const ItemInstance& item) override;

private:
  // The services are held by reference and must outlive this object.
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  Player::HealController& _healController;
  ComponentsPoolService& _componentsPoolService;
  Sounds::SoundService& _soundService;
};

}  // namespace Features::Items::Use
