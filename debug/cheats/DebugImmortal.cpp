#include "debug/cheats/DebugImmortal.h"

#include "core/container/Service.h"

namespace Features::Debug {

namespace {
constexpr float MuchHealth = 1'000'000;
}

DebugImmortal::DebugImmortal(Units::UnitsService& unitsService,
                             const Player::HeroUnitSelectionService& heroUnitSelectionService,
                             const MercenariesService& mercenariesService)
    : _unitsService(unitsService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _mercenariesService(mercenariesService),
      _heroBuff(heroUnitSelectionService, {{StatId::HealthMax, MuchHealth}}) {}

void DebugImmortal::SetHeroImmortal(bool immortal) {
  if (!_heroBuff.Set(immortal)) return;
  auto hero = _heroUnitSelectionService.Hero();
  hero->RuntimeStats[Units::RuntimeStatId::Health].Set(hero->Stats[StatId::HealthMax].Value());
}

void DebugImmortal::SetMercenariesImmortal(bool immortal) {
  auto mercenaries = _mercenariesService.Mercenaries();
  std::erase_if(_mercenariesBuffs, [&](const Buff& buff) {
    bool isGone = std::ranges::find(mercenaries, buff.first,
                                    &Backend::Shared::Services::Mercenaries::OwnedMercenary::Id) == mercenaries.end();
    if (isGone || !immortal) Remove(buff);
    return isGone || !immortal;
  });
  if (!immortal) return;
  for (const auto& mercenary : mercenaries) {
    auto unit = _unitsService.TryGetUnit(mercenary.Id);
    bool isImmortal = std::ranges::find(_mercenariesBuffs, mercenary.Id, &Buff::first) != _mercenariesBuffs.end();
    if (unit && !isImmortal)
      _mercenariesBuffs.emplace_back(
          mercenary.Id, unit->Stats.AddModificator(StatId::HealthMax, Units::ModificationType::Absolute, MuchHealth));
  }
}

void DebugImmortal::Remove(const Buff& buff) {
  const auto& [unitId, added] = buff;
  auto unit = _unitsService.TryGetUnit(unitId);
  // One who fell and was revived has new stats.
  if (unit && unit->Stats.Holds(*added.StatModificator)) unit->Stats.RemoveModificator(added);
}

}  // namespace Features::Debug

template struct Core::Service<Features::Debug::DebugImmortal>;
