/*
 * Sets the world rotation anew in each late update, so that a turn of the parents does not last.
 */
#include "mercenaries/formation/LockGlobalRotation.h"

#include "engine/scene/PartField.h"

namespace Features::Mercenaries {

DESCRIBE(LockGlobalRotation)

void LockGlobalRotation::LateUpdate() { GetTransform().SetRotation(FromEuler(Rotation)); }

}  // namespace Features::Mercenaries
