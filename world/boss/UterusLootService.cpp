#include "world/boss/UterusLootService.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Bosses {

UterusLootService::UterusLootService(const UterusBossSpawnService& uterusBossSpawnService,
                                     const Units::UnitsService& unitsService, Death::DeathService& deathService,
                                     Network::IBackendService& backendService)
    : _bossUnitId(uterusBossSpawnService.BossUnitId()), _unitsService(unitsService), _backendService(backendService) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &UterusLootService::OnUnitDied);
}

void UterusLootService::OnUnitDied(const Player::Kill& kill) {
  constexpr float Scatter = 1;  // metres by which the rules move each item
  if (kill.Unit != _bossUnitId) return;
  // In front of her body, which would hide the loot while it dissolves. Behind her is the wall.
  Units::UnitInstance boss = _unitsService.GetUnitInstance(_bossUnitId);
  Vector3 place = boss.Position() + boss.View.GetTransform().Forward() * (boss.View.Body().Radius() + Scatter);
  _backendService.ProcessSharedOperation(
      Backend::Shared::Operations::GetUnitDropOperation{boss.Data.UnitType, Network::AsNetworkVector(place), {}});
}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::UterusLootService>;
