#include "units/combat/BladeTrail.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

DESCRIBE(BladeTrail)

void BladeTrail::Enabled() {
  _place = GetTransform().Position();
  _trail->Emitting = false;
}

void BladeTrail::LateUpdate() {
  constexpr float LeastSpeed = 13;  // metres a second, faster than anybody runs
  Vector3 last = std::exchange(_place, GetTransform().Position());
  _trail->Emitting = glm::distance(last, _place) > LeastSpeed * Clock::Delta();
}

}  // namespace Features::Player
