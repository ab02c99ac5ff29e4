#include "hub/ContextEntranceController.h"

#include "core/container/Service.h"
#include "core/helpers/TriggerTracker.h"
#include "engine/physics/CapsuleCollider.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/dungeon/NextDungeon.h"

namespace Features::Hub::Interactable {

ContextEntranceController::ContextEntranceController(IContextSwitcher& contextSwitcher,
                                                     const ContextEntranceConfig& contextEntranceConfig,
                                                     const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                                     const Units::UnitsService& unitsService,
                                                     const DungeonService& dungeonService)
    : _contextSwitcher(contextSwitcher),
      _heroUnitSelectionService(heroUnitSelectionService),
      _unitsService(unitsService),
      _dungeonService(dungeonService) {
  constexpr float Height = 10;
  SceneObject& entrance = SceneObject::Make("Entrance");
  entrance.GetTransform().SetPosition(Network::AsEngineVector(contextEntranceConfig.Position));
  auto& zone = entrance.Add<CapsuleCollider>();
  zone.SetTrigger(true);
  zone.SetRadius(contextEntranceConfig.Radius);
  zone.SetHeight(Height);
  entrance.Add<TriggerTracker>().TriggerEnter.Subscribe(_subscriptions,
                                                        [this](Collider* collider) { OnEntered(*collider); });
}

void ContextEntranceController::OnEntered(const Collider& collider) {
  if (_switchStarted || _unitsService.GetBodyOwnerUnitId(collider) != _heroUnitSelectionService.SelectedHeroId())
    return;
  _switchStarted = true;
  Dungeon::EnterNextDungeon(_contextSwitcher, _dungeonService);
}

}  // namespace Features::Hub::Interactable

template struct Core::Service<Features::Hub::Interactable::ContextEntranceController>;
