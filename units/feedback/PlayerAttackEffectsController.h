#pragma once
#include "units/camera/CameraController.h"
#include "units/combat/AttackController.h"

namespace Features::Player {

/// Makes the hero's blows heavy: the camera trembles when one lands.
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

/// Stands for a mark on the enemy whom the hero strikes. The game shows none. No scene uses it.
class PlayerAttackTargetMarkerService {};

}  // namespace Features::Player
