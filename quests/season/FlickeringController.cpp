/*
 * Swings a graphic's alpha between two bounds along a sine wave, whose -1 to 1 is mapped to 0 to
 * 1.
 */
#include "quests/season/FlickeringController.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::BattlePass {

DESCRIBE(FlickeringController)

void FlickeringController::Update() {
  float share = (std::sin(Clock::Time() * _rate) + 1) / 2;
  _graphic->Tint.A = _minAlpha + (_maxAlpha - _minAlpha) * share;
}

}  // namespace Features::BattlePass
