/*
 * Instantiates the stats container for skill stat ids.
 */
#include "skills/casting/SkillStats.h"

template class Features::Units::StatsContainer<Features::Player::Skills::SkillStatId>;
