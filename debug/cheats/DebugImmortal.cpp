#include "debug/cheats/DebugImmortal.h"

#include "core/container/Service.h"

namespace Features::Debug {

namespace {

constexpr float MuchHealth = 1'000'000;

void Heal(Units::UnitRuntimeStats& stats) {
  Units::RuntimeStat& health = stats[Units::RuntimeStatId::Health];
  health.Set(health.MaxValue());
}

}  // namespace

DebugImmortal::DebugImmortal(const Units::UnitsService& unitsService,
                             const Player::HeroUnitSelectionService& heroUnitSelectionService,
                             const MercenariesService& mercenariesService)
    : _unitsService(unitsService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _mercenariesService(mercenariesService),
      _heroBuff(heroUnitSelectionService, {{StatId::HealthMax, MuchHealth}}) {}

void DebugImmortal::SetHeroImmortal(bool immortal) {
  if (_heroBuff.Set(immortal)) Heal(_heroUnitSelectionService.Hero()->RuntimeStats);
}

void DebugImmortal::SetMercenariesImmortal(bool immortal) {
  _mercenariesBuffs.clear();
  for (const auto& mercenary : _mercenariesService.Mercenaries()) {
    auto unit = _unitsService.TryGetUnit(mercenary.Id);
    if (!unit || !unit->IsAlive()) continue;
    if (immortal)
      _mercenariesBuffs.emplace_back(_unitsService, unit->Id, StatId::HealthMax, Units::ModificationType::Absolute,
                                     MuchHealth);
    Heal(unit->RuntimeStats);
  }
}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugImmortal>;
