/*
 * Explicitly instantiates the Service template for MercenaryWindowKit in this source file.
 */
#include "mercenaries/tiles/MercenaryWindowKit.h"

#include "core/container/Service.h"

template struct Core::Service<Features::Mercenaries::MercenaryWindowKit>;
