#include "units/interaction/HeroUnitSelectionService.h"

#include "core/container/Service.h"

template struct Core::Service<Features::Player::HeroUnitSelectionService>;
