/*
 * Keeps the health bar's colour in step with the hero's poison by listening for buff changes.
 */
#include "skills/buffs/PoisonedHealthController.h"

#include "core/container/Service.h"
#include "skills/buffs/DamageBuffs.h"

namespace Features::Player::Skills::Buffs {

PoisonedHealthController::PoisonedHealthController(BuffsService& buffsService, HUDUIService& hudUIService,
                                                   const HeroUnitSelectionService& heroUnitSelectionService) {
  // The hero's id is copied once, here, while the two services are captured by reference and must
  // outlive the subscription.
  buffsService.UnitBuffsChanged.Subscribe(
      _subscriptions,
      [&buffsService, &hudUIService, heroId = heroUnitSelectionService.SelectedHeroId()](const UnitId& unitId) {
        if (unitId != heroId) return;
        // The event doesn't say which buff changed or how, so the current state is looked up.
        bool isPoisoned = buffsService.HasBuff<PoisonBuff>(heroId);
        hudUIService.UpdateHealthColor(isPoisoned ? HealthColorType::Poisoned : HealthColorType::Default);
      });
}

}  // namespace Features::Player::Skills::Buffs

template struct Core::Service<Features::Player::Skills::Buffs::PoisonedHealthController>;
