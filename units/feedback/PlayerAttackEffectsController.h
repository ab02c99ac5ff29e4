#pragma once
#include "units/camera/CameraController.h"
#include "units/combat/AttackController.h"

namespace Features::Player {

/// Shakes the camera when the hero lands a hit.
class PlayerAttackEffectsController {
public:
  PlayerAttackEffectsController(CameraController& cameraController,
                                const HeroUnitSelectionService& heroUnitSelectionService,
                                AttackController& attackController);

private:
  void OnUnitDamaged(const Wound& wound);

  const UnitId _heroId;
  CameraController& _cameraController;
  Subscriptions _subscriptions;
};

/// A placeholder for a marker on the hero's target. The game shows none. No scene uses it.
class PlayerAttackTargetMarkerService {};

}  // namespace Features::Player
