#pragma once
#include "core/frame/WorldUpdate.h"
#include "units/combat/HealController.h"

namespace Features::Player {

/// Lets every living unit regain health and mana, a little every three seconds.
class RegenerationService {
public:
  RegenerationService(Units::UnitsService& unitsService, HealController& healController,
                      EngineWrappers::WorldUpdate& worldUpdate);

private:
  static constexpr float RegenPeriod = 3;  // seconds

  struct Regeneration {
    UnitId Unit;
    Units::StatId Amount;
    RuntimeStatId Healed;
    float Time = 0;  // time alive since the last tick
  };

  void OnUnitSpawned(const UnitId& unitId);
  void OnUnitDespawned(const UnitId& unitId);
  void OnUpdate();
  float AmountOf(const Regeneration& regeneration) const;

  Units::UnitsService& _unitsService;
  HealController& _healController;
  std::vector<Regeneration> _regenerations;
  std::vector<Regeneration> _due;  // this frame's, collected first: a heal's handler may spawn and despawn units
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
