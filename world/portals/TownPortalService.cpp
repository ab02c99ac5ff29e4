#include "world/portals/TownPortalService.h"

#include "core/container/Service.h"

template struct Core::Service<Features::TownPortal::ArenaTownPortalService>;
