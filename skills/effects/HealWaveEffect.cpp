/*
 * Holds the DESCRIBE entry for HealWaveEffect, which records its line.
 */
#include "skills/effects/HealWaveEffect.h"

#include "engine/scene/PartField.h"

namespace Features::Player::Skills::Views {

DESCRIBE(HealWaveEffect)

}  // namespace Features::Player::Skills::Views
