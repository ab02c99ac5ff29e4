/*
 * Declares a controller that does its work through subscriptions rather than public calls. It is
 * built from the service that exposes the HitBlocked and HitEvaded events, each of which carries
 * the unit that avoided the hit.
 */
#pragma once
#include "core/localization/LocalizationService.h"
#include "skills/damage/RequiredDamageProcessorsService.h"
#include "units/feedback/ChangeStatTextController.h"

namespace Features::Player::Skills::DamageProcessors {

/// Shows floating text over a unit that has blocked or dodged a hit.
class AvoidedHitsTextController {
public:
  using AttackConfig = Network::Shared::Configs::Attack::AttackConfig;

  AvoidedHitsTextController(RequiredDamageProcessorsService& requiredDamageProcessorsService,
                            ChangeStatTextController& changeStatTextController, const Units::UnitsService& unitsService,
                            const AttackConfig& attackConfig, const LocalizationService& localizationService);

private:
  void Show(const UnitId& unitId, const Text& text) const;

  // Held by reference, like the units service, so both must outlive this controller.
  ChangeStatTextController& _changeStatTextController;
  const Units::UnitsService& _unitsService;
  // Ends the subscriptions together with the controller.
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::DamageProcessors
