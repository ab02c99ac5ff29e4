#pragma once
#include "skills/buffs/BuffsService.h"
#include "units/feedback/HUDUIService.h"

namespace Features::Player::Skills::Buffs {

/// Colours the player's health bar while the hero is poisoned.
class PoisonedHealthController {
public:
  PoisonedHealthController(BuffsService& buffsService, HUDUIService& hudUIService,
                           const HeroUnitSelectionService& heroUnitSelectionService);

private:
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Buffs
