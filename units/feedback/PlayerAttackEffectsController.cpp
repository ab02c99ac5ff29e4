/*
 * Shakes the camera briefly when a wound comes from the hero and carries no skill. The constructor
 * subscribes to the damage event, and the handler does the filtering.
 */
#include "units/feedback/PlayerAttackEffectsController.h"

#include "core/container/Service.h"

namespace Features::Player {

PlayerAttackEffectsController::PlayerAttackEffectsController(CameraController& cameraController,
                                                             const HeroUnitSelectionService& heroUnitSelectionService,
                                                             AttackController& attackController)
    : _heroId(heroUnitSelectionService.SelectedHeroId()), _cameraController(cameraController) {
  // The hero's id was copied just above, so the hero must be selected before this object is built.
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &PlayerAttackEffectsController::OnUnitDamaged);
}

void PlayerAttackEffectsController::OnUnitDamaged(const Wound& wound) {
  // The damage is not checked here: a wound of 0 shakes the camera too.
  if (wound.Attacker == _heroId && wound.Skill.IsNoneOrEmpty()) _cameraController.Shake(0.15f, 0.35f, 0.01f);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::PlayerAttackEffectsController>;
template struct Core::Service<Features::Player::PlayerAttackTargetMarkerService>;
