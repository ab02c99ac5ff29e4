/*
 * Builds an invisible trigger sphere at the configured exit point and waits for the selected hero
 * to touch it. The first such contact reports the dungeon as completed to the backend and then
 * switches to the hub; a flag shared by all contacts makes this happen once.
 */
#include "world/boss/BossExitService.h"

#include "core/container/Service.h"
#include "core/context/HubParameters.h"
#include "core/helpers/TriggerTracker.h"
#include "engine/physics/SphereCollider.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Bosses {

BossExitService::BossExitService(const UterusBossConfig& uterusBossConfig, const UterusSpawnConfig& uterusSpawnConfig,
                                 const Units::UnitsService& unitsService,
                                 const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                 Network::IBackendService& backendService, Core::IContextSwitcher& contextSwitcher)
    : _unitsService(unitsService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _backendService(backendService),
      _contextSwitcher(contextSwitcher) {
  constexpr float Radius = 2;
  const auto* point = World::FindSpawnPoint(uterusSpawnConfig, uterusBossConfig.ExitSpawnPoint);
  // Without a spawn point there is no exit object and no subscription, so OnEntered is not called.
  if (!point) return;
  SceneObject& exit = SceneObject::Make("Exit");
  exit.GetTransform().SetPosition(Network::AsEngineVector(point->Position));
  auto& zone = exit.Add<SphereCollider>();
  zone.SetTrigger(true);
  zone.SetRadius(Radius);
  exit.Add<Core::TriggerTracker>().TriggerEnter.Subscribe(_subscriptions,
                                                          [this](Collider* collider) { OnEntered(*collider); });
}

void BossExitService::OnEntered(const Collider& collider) {
  // Other units and scenery also raise the event, so the collider's owner is compared with the
  // hero selected at this moment. The flag is not cleared again: a second contact while the switch
  // is under way must not complete the dungeon twice.
  if (_switchStarted || _unitsService.GetBodyOwnerUnitId(collider) != _heroUnitSelectionService.SelectedHeroId())
    return;
  _switchStarted = true;
  // Sent before the switch is requested, so that the completion is issued while this context is
  // still current.
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::CompleteDungeonOperation());
  _contextSwitcher.SwitchContext(
      Core::ContextType::Hub,
      Core::ContextParameters().Append(Core::HubSpawnParameters{"Dungeon"}).Append(Core::HubLoadParameters::Dungeon));
}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::BossExitService>;
