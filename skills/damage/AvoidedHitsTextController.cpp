/*
 * Shows a text at a unit that has blocked or evaded a hit. The constructor localizes both texts
 * once and subscribes a handler for each event, which passes its text to Show.
 */
#include "skills/damage/AvoidedHitsTextController.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::DamageProcessors {

AvoidedHitsTextController::AvoidedHitsTextController(RequiredDamageProcessorsService& requiredDamageProcessorsService,
                                                     ChangeStatTextController& changeStatTextController,
                                                     const Units::UnitsService& unitsService,
                                                     const AttackConfig& attackConfig,
                                                     const LocalizationService& localizationService)
    : _changeStatTextController(changeStatTextController), _unitsService(unitsService) {
  auto show = [&](Subscribable<UnitId>& avoided, const Text& localizationKey) {
    Text text = localizationService.Localize(localizationKey);
    // The handler outlives the constructor, so it copies the text, while the outer lambda may
    // capture by reference because it is only called below.
    avoided.Subscribe(_subscriptions, [this, text](const UnitId& unitId) { Show(unitId, text); });
  };
  show(requiredDamageProcessorsService.HitBlocked(), attackConfig.BlockLocalizationKey);
  show(requiredDamageProcessorsService.HitEvaded(), attackConfig.EvasionLocalizationKey);
}

void AvoidedHitsTextController::Show(const UnitId& unitId, const Text& text) const {
  constexpr Color Green{0, 1, 0, 1};
  // The unit may be gone by the time the event arrives, and then no text is shown.
  if (auto unit = _unitsService.TryGetUnit(unitId))
    _changeStatTextController.AddChangeStatText(text, Green, unit->View.HitEffectAttachPoint().Position(), false);
}

}  // namespace Features::Player::Skills::DamageProcessors

template struct Core::Service<Features::Player::Skills::DamageProcessors::AvoidedHitsTextController>;
