#include "units/interaction/HeroFeatures.h"

#include "core/container/Service.h"

template struct Core::Service<Features::Player::HeroFeatures>;
