#include "units/combat/BladeTrail.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

DESCRIBE(BladeTrail)

void BladeTrail::Enabled() {
  _place = PlaceBesideBearer();
  _trail->Emitting = false;
}

void BladeTrail::LateUpdate() {
  constexpr float LeastSpeed = 8;  // metres a second; the arm of a runner swings more slowly
  Vector3 last = std::exchange(_place, PlaceBesideBearer());
  _trail->Emitting = glm::distance(last, _place) > LeastSpeed * Clock::Delta();
}

/// The position in the bearer's local space, so that walking and turning don't change it.
Vector3 BladeTrail::PlaceBesideBearer() const { return GetTransform().Root().PointToLocal(GetTransform().Position()); }

}  // namespace Features::Player
