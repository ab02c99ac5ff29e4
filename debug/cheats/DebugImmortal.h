#pragma once
#include "debug/cheats/HeroBoost.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "units/registry/TemporaryModificator.h"

namespace Features::Debug {

/// Raises the maximum health of the hero and his mercenaries by a million.
class DebugImmortal {
public:
  using MercenariesService = Backend::Shared::Services::Mercenaries::MercenariesService;

  DebugImmortal(const Units::UnitsService& unitsService,
                const Player::HeroUnitSelectionService& heroUnitSelectionService,
                const MercenariesService& mercenariesService);

  /// Also refills his health to the new maximum.
  void SetHeroImmortal(bool immortal);
  /// Leaves their current health as it is. A mercenary who is spawned later is covered only by the next call.
  void SetMercenariesImmortal(bool immortal);

private:
  const Units::UnitsService& _unitsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const MercenariesService& _mercenariesService;
  HeroBoost _heroBuff;
  std::vector<Units::TemporaryModificator> _mercenariesBuffs;
};

}  // namespace Features::Debug
