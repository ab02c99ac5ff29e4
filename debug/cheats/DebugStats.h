/*
 * Offers two independent switches over HeroBoost. Their results are dropped, so a call made
 * without a hero is lost and has to be repeated.
 */
#pragma once
#include "debug/cheats/HeroBoost.h"

namespace Features::Debug {

/// Boosts the hero's speed and damage.
class DebugStats {
public:
  explicit DebugStats(const Player::HeroUnitSelectionService& heroUnitSelectionService);

  void SetIncreasedSpeed(bool increased) { _speedBuff.Set(increased); }
  void SetIncreasedDamage(bool increased) { _damageBuff.Set(increased); }

private:
  HeroBoost _speedBuff;
  HeroBoost _damageBuff;
};

}  // namespace Features::Debug
