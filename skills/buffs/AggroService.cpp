/*
 * Instantiates the container's service template for AggroService, whose methods are all in its
 * header.
 */
#include "skills/buffs/AggroService.h"

#include "core/container/Service.h"

template struct Core::Service<Features::AI::AggroService>;
