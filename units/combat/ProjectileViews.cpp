/*
 * Supplies the descriptions of the two projectile view components.
 */
#include "units/combat/ProjectileViews.h"

#include "engine/scene/PartField.h"

namespace Features::Player {

DESCRIBE(ProjectileView)
DESCRIBE(ProjectileBlockerView)

}  // namespace Features::Player
