/*
 * Declares the ghost skill, the record it keeps for each ghost, and the services it needs to copy
 * a mercenary's body, looks and equipment.
 */
#pragma once
#include "skills/casting/CastKit.h"
#include "skills/effects/GhostLook.h"
#include "units/hero/Party.h"
#include "units/looks/UnitLooksService.h"

namespace Features::Player::Skills {

/// Summons ghost copies of the player's mercenaries. They draw attacks, deal no damage and fade after a while.
class SummonGhostsSkill : public CastSkill {
public:
  using MercenariesService = Party::MercenariesService;

  SummonGhostsSkill(const CastKit& kit, Units::UnitsService& unitsService,
                    const Units::UnitLooksService& unitLooksService, const Party& party,
                    const MercenariesService& mercenariesService)
      : CastSkill(kit),
        _unitsService(unitsService),
        _unitLooksService(unitLooksService),
        _party(party),
        _mercenariesService(mercenariesService) {}

  Task<> Use(SkillUse use) override;

private:
  // What Haunt needs to fade and remove one ghost. It keeps the id and not the unit, because the
  // unit may be gone before the time is up.
  struct Ghost {
    UnitId Id;
    Views::GhostLook Look;
    HeldEffect<EffectReferenceContainer> Mist;
  };

  // Takes the use by value, since it goes on running after Use has returned.
  Task<> Haunt(SkillUse use);
  Ghost Summon(const SkillUse& use, const UnitInstance& mercenary);
  void Dress(const UnitInstance& ghost, const UnitId& mercenaryId) const;

  // Not const like the others: ghosts are spawned and despawned through it.
  Units::UnitsService& _unitsService;
  const Units::UnitLooksService& _unitLooksService;
  const Party& _party;
  const MercenariesService& _mercenariesService;
};

}  // namespace Features::Player::Skills
