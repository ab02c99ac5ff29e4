#pragma once
#include "core/frame/WorldUpdate.h"
#include "ui/camera/IGameCamera.h"
#include "units/combat/AttackController.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// Lets the player feel how much the hero is hurt: the edge of the screen reddens as his health falls, and flares up
/// with each wound.
class PlayerDamageController {
public:
  PlayerDamageController(AttackController& attackController, const HeroUnitSelectionService& heroUnitSelectionService,
                         EngineWrappers::WorldUpdate& worldUpdate, const Camera::IGameCamera& gameCamera);

private:
  void OnUnitDamaged(const Wound& wound);
  void OnUpdate();

  const HeroUnitSelectionService& _heroUnitSelectionService;
  const Camera::IGameCamera& _gameCamera;
  float _lastDamageTime = std::numeric_limits<float>::lowest();
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
