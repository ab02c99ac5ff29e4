#include "hub/ContextEntranceController.h"

#include "core/container/Service.h"
#include "core/context/CurrentDungeonConfig.h"
#include "core/helpers/TriggerTracker.h"
#include "engine/physics/CapsuleCollider.h"
#include "shared/data/NetworkTypesExtensions.h"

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
  const Text& next = _dungeonService.NextDungeon();
  _contextSwitcher.SwitchContext(_dungeonService.GetDungeonContext(next),
                                 ContextParameters().Append(CurrentDungeonConfig{.Id = next}));
}

}  // namespace Features::Hub::Interactable

template struct Core::Service<Features::Hub::Interactable::ContextEntranceController>;
