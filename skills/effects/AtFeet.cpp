#include "skills/effects/AtFeet.h"

#include "engine/scene/PartField.h"
#include "units/registry/UnitReferenceContainer.h"

namespace Features::Player::Skills::Views {

DESCRIBE(AtFeet)

void AtFeet::LateUpdate() {
  auto* unit = GetObject().FindInParents<Units::UnitReferenceContainer>();
  if (unit) GetTransform().SetPose(unit->GetTransform().Position(), Quaternion(1, 0, 0, 0));
}

}  // namespace Features::Player::Skills::Views
