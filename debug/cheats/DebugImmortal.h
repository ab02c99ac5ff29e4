#pragma once
#include "debug/cheats/HeroBoost.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "units/registry/TemporaryModificator.h"

namespace Features::Debug {

/// Gives the hero and his mercenaries more health than anybody can take from them.
class DebugImmortal {
public:
  using MercenariesService = Backend::Shared::Services::Mercenaries::MercenariesService;

  DebugImmortal(const Units::UnitsService& unitsService,
                const Player::HeroUnitSelectionService& heroUnitSelectionService,
                const MercenariesService& mercenariesService);

  // Both also heal, up to what one may have from now on.

  void SetHeroImmortal(bool immortal);
  /// Reaches those who are on the field. Who comes later is mortal until this is called again.
  void SetMercenariesImmortal(bool immortal);

private:
  const Units::UnitsService& _unitsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const MercenariesService& _mercenariesService;
  HeroBoost _heroBuff;
  std::vector<Units::TemporaryModificator> _mercenariesBuffs;
};

}  // namespace Features::Debug
