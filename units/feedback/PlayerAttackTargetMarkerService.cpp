/*
 * Instantiates the container's service template for a class without members.
 */
#include "units/feedback/PlayerAttackTargetMarkerService.h"

#include "core/container/Service.h"

template struct Core::Service<Features::Player::PlayerAttackTargetMarkerService>;
