/*
 * Turns the death of a unit into an operation that asks the rules for its loot, with the unit's
 * type, a place near the body and a random turn about the vertical axis.
 */
#include "items/ground/LootGenerationService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Items::Generation {

LootGenerationService::LootGenerationService(const Units::UnitsService& unitsService, Death::DeathService& deathService,
                                             Network::IBackendService& backendService, const Player::Party& party)
    : _unitsService(unitsService), _backendService(backendService), _party(party) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &LootGenerationService::OnUnitDied);
}

void LootGenerationService::OnUnitDied(const Player::Kill& kill) {
  constexpr float Spread = 0.75f;
  // The order matters: the unit is recorded only if the killer belongs to the party. insert
  // reports false for a recorded id, so a second death of the same unit yields nothing.
  if (!_party.IsKillerOwn(kill.Killer) || !_gainedDropUnits.insert(kill.Unit).second) return;
  Vector2 aside = Random::InsideUnitCircle() * Spread;
  // The circle's y becomes the world's z, which scatters loot up to 0.75 sideways and leaves the
  // height alone.
  Vector3 place = _unitsService.GetUnitInstance(kill.Unit).Position() + Vector3(aside.x, 0, aside.y);
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::GetUnitDropOperation{
      _unitsService.GetInfo(kill.Unit).UnitType, Network::AsNetworkVector(place),
      Network::AsNetworkVector(Vector3(0, Random::Range(0.0f, 360.0f), 0))});
}

}  // namespace Features::Items::Generation

template struct Core::Service<Features::Items::Generation::LootGenerationService>;
