/*
 * Overwrites its own world pose on each late update, which cancels the rotation inherited from its
 * parents.
 */
#include "skills/effects/AtFeet.h"

#include "engine/scene/PartField.h"
#include "units/registry/UnitReferenceContainer.h"

namespace Features::Player::Skills::Views {

DESCRIBE(AtFeet)

void AtFeet::LateUpdate() {
  auto* unit = GetObject().FindInParents<Units::UnitReferenceContainer>();
  // Without a unit above it, the pose stays as it is.
  if (unit) GetTransform().SetPose(unit->GetTransform().Position(), NoRotation);
}

}  // namespace Features::Player::Skills::Views
