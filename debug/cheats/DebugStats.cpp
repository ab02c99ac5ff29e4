/*
 * Sets the amounts for two separate boosts, which HeroBoost adds to the hero's stats as absolute
 * modifiers.
 */
#include "debug/cheats/DebugStats.h"

#include "core/container/Service.h"

namespace Features::Debug {

// Each minimum rises as much as its maximum, so the spread stays: 10 to 20 becomes 1010 to 1020.
DebugStats::DebugStats(const Player::HeroUnitSelectionService& heroUnitSelectionService)
    : _speedBuff(heroUnitSelectionService, {{StatId::MoveSpeed, 10}}),
      _damageBuff(heroUnitSelectionService, {{StatId::DamageMin, 1000},
                                             {StatId::DamageMax, 1000},
                                             {StatId::DamageRangeMin, 1000},
                                             {StatId::DamageRangeMax, 1000}}) {}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugStats>;
