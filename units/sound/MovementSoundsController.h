#pragma once
#include "units/registry/UnitsService.h"
#include "units/sound/SoundService.h"

namespace Features::Sounds {

/// Lets the movements of units be heard: their steps, their last cry. Their clips say when.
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
