/*
 * Subscribes to the sound events of each unit's animations and plays the sound that an event names
 * at the unit's position.
 */
#include "units/sound/MovementSoundsController.h"

#include "core/container/Service.h"

namespace Features::Sounds {

MovementSoundsController::MovementSoundsController(Units::UnitsService& unitsService, SoundService& soundService)
    : _unitsService(unitsService), _soundService(soundService) {
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &MovementSoundsController::OnUnitSpawned);
  // Units spawned before this controller existed raise no further spawn event, so they are hooked
  // up here by the same handler.
  for (const Units::UnitId& unitId : unitsService.Units()) OnUnitSpawned(unitId);
}

void MovementSoundsController::OnUnitSpawned(const Units::UnitId& unitId) {
  Units::UnitReferenceContainer& view = _unitsService.GetUnitView(unitId);
  // The position is read when the event fires, so the sound starts where the unit is by then.
  view.AnimationEvents().Sound.Subscribe(_subscriptions, [this, &view](const std::string& path) {
    _soundService.PlaySound(path, view.GetTransform().Position());
  });
}

}  // namespace Features::Sounds

template struct Core::Service<Features::Sounds::MovementSoundsController>;
