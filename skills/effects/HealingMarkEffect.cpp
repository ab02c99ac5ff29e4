/*
 * Holds the DESCRIBE entry for HealingMarkEffect, including recorded fields it inherits.
 */
#include "skills/effects/HealingMarkEffect.h"

#include "engine/scene/PartField.h"

namespace Features::Player::Skills::Views {

DESCRIBE(HealingMarkEffect)

}  // namespace Features::Player::Skills::Views
