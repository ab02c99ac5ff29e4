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
    float Time = 0;  // lived towards the next portion
  };

  void OnUnitSpawned(const UnitId& unitId);
  void OnUnitDespawned(const UnitId& unitId);
  void OnUpdate();
  float AmountOf(const Regeneration& regeneration) const;

  Units::UnitsService& _unitsService;
  HealController& _healController;
  std::vector<Regeneration> _regenerations;
  std::vector<Regeneration> _due;  // of this frame, apart: whoever hears of a healing may bring and remove units
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
