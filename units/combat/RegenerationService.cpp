/*
 * Gives each unit two timers, one for health and one for mana, from spawn to despawn. Each update
 * advances the timers and collects those that are due, then heals in a second pass through
 * HealController, silently, so that no heal is displayed.
 */
#include "units/combat/RegenerationService.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

using Units::StatId;

RegenerationService::RegenerationService(Units::UnitsService& unitsService, HealController& healController,
                                         EngineWrappers::WorldUpdate& worldUpdate)
    : _unitsService(unitsService), _healController(healController) {
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &RegenerationService::OnUnitSpawned);
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &RegenerationService::OnUnitDespawned);
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &RegenerationService::OnUpdate);
  // Covers units that spawned before the subscription.
  for (const UnitId& unitId : unitsService.Units()) OnUnitSpawned(unitId);
}

void RegenerationService::OnUnitSpawned(const UnitId& unitId) {
  _regenerations.push_back({unitId, StatId::HealthRegeneration, RuntimeStatId::Health});
  _regenerations.push_back({unitId, StatId::ManaRegeneration, RuntimeStatId::Mana});
}

void RegenerationService::OnUnitDespawned(const UnitId& unitId) {
  std::erase_if(_regenerations, [&](const Regeneration& regeneration) { return regeneration.Unit == unitId; });
}

void RegenerationService::OnUpdate() {
  _due.clear();
  for (Regeneration& regeneration : _regenerations) {
    // The timer of a dead unit, or of one without regeneration, pauses here and keeps its time.
    if (AmountOf(regeneration) <= 0 || !_unitsService.GetUnitInstance(regeneration.Unit).IsAlive()) continue;
    // Checked before the frame's time is added. With frames of 0.5 seconds, six frames bring the
    // timer to 3 and the seventh heals.
    if (regeneration.Time >= RegenPeriod) {
      regeneration.Time = 0;
      _due.push_back(regeneration);
    }
    regeneration.Time += Clock::Delta();
  }
  for (const Regeneration& regeneration : _due)
    if (_unitsService.GetUnitSpawned(regeneration.Unit))
      _healController.HealUnit({regeneration.Unit, AmountOf(regeneration), regeneration.Healed, true});
}

float RegenerationService::AmountOf(const Regeneration& regeneration) const {
  return _unitsService.GetStats(regeneration.Unit)[regeneration.Amount].Value();
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::RegenerationService>;
