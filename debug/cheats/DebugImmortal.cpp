/*
 * Switches a large health bonus on and off, for the hero through a HeroBoost and for mercenaries
 * through a list of temporary modifiers.
 */
#include "debug/cheats/DebugImmortal.h"

#include "core/container/Service.h"

namespace Features::Debug {

namespace {

constexpr float MuchHealth = 1'000'000;

}  // namespace

DebugImmortal::DebugImmortal(const Units::UnitsService& unitsService,
                             const Player::HeroUnitSelectionService& heroUnitSelectionService,
                             const MercenariesService& mercenariesService)
    : _unitsService(unitsService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _mercenariesService(mercenariesService),
      _heroBuff(heroUnitSelectionService, {{StatId::HealthMax, MuchHealth}}) {}

// Set returns false without a hero or without a change, so past that line a hero exists. Switching
// off refills as well: a hero at 80 of 100 goes to 1,000,100 and later back to 100, not 80.
void DebugImmortal::SetHeroImmortal(bool immortal) {
  if (!_heroBuff.Set(immortal)) return;
  Units::RuntimeStat& health = _heroUnitSelectionService.Hero()->RuntimeStats[Units::RuntimeStatId::Health];
  health.Set(health.MaxValue());
}

void DebugImmortal::SetMercenariesImmortal(bool immortal) {
  // Dropping the old modifiers first keeps a repeated call from stacking a second million, and is
  // all that switching off takes.
  _mercenariesBuffs.clear();
  if (!immortal) return;
  for (const auto& mercenary : _mercenariesService.Mercenaries())
    if (_unitsService.GetUnitSpawned(mercenary.Id))
      _mercenariesBuffs.emplace_back(_unitsService, mercenary.Id, StatId::HealthMax, Units::ModificationType::Absolute,
                                     MuchHealth);
}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugImmortal>;
