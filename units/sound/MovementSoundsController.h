#pragma once
#include "units/registry/UnitsService.h"
#include "units/sound/SoundService.h"

namespace Features::Sounds {

/// Plays the sounds of units' movements, such as steps and death cries, on their animation events.
class MovementSoundsController {
public:
  MovementSoundsController(Units::UnitsService& unitsService, SoundService& soundService);

private:
  void OnUnitSpawned(const Units::UnitId& unitId);

  Units::UnitsService& _unitsService;
  SoundService& _soundService;
  Subscriptions _subscriptions;
};

}  // namespace Features::Sounds
