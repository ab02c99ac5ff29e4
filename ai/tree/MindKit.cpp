/*
 * Explicitly instantiates the container's service template for MindKit.
 */
#include "ai/tree/MindKit.h"

#include "core/container/Service.h"

template struct Core::Service<Features::AI::MindKit>;
