#pragma once
#include "debug/cheats/HeroBoost.h"
#include "shared/rules/mercenaries/MercenariesService.h"

namespace Features::Debug {

/// Gives the hero and his mercenaries more health than anybody can take from them.
class DebugImmortal {
public:
  using MercenariesService = Backend::Shared::Services::Mercenaries::MercenariesService;

  DebugImmortal(Units::UnitsService& unitsService, const Player::HeroUnitSelectionService& heroUnitSelectionService,
                const MercenariesService& mercenariesService);

  /// Also heals the hero, up to what he may have from now on.
  void SetHeroImmortal(bool immortal);
  /// Reaches those who are on the field. Who comes later is mortal until this is called again.
  void SetMercenariesImmortal(bool immortal);

private:
  using Buff = std::pair<Units::UnitId, Units::AddedStatModificator<StatId>>;

  void Remove(const Buff& buff);

  Units::UnitsService& _unitsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const MercenariesService& _mercenariesService;
  HeroBoost _heroBuff;
  std::vector<Buff> _mercenariesBuffs;
};

}  // namespace Features::Debug
