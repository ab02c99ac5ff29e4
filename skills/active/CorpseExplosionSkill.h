/*
 * Declares a skill that needs two services besides the kit: one to remove used corpses, one to
 * spare the selected hero.
 */
#pragma once
#include "skills/casting/CastKit.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player::Skills {

/// Explodes the corpses around the caster, damaging his enemies near them.
class CorpseExplosionSkill : public CastSkill {
public:
  CorpseExplosionSkill(const CastKit& kit, Units::UnitsService& unitsService,
                       const HeroUnitSelectionService& heroUnitSelectionService)
      : CastSkill(kit), _unitsService(unitsService), _heroUnitSelectionService(heroUnitSelectionService) {}

  Task<> Use(SkillUse use) override;

private:
  // Handles one corpse, and takes the team by value so that it needs no living caster.
  void Burst(const SkillUse& use, TeamId team, const UnitId& corpseId);

  Units::UnitsService& _unitsService;
  const HeroUnitSelectionService& _heroUnitSelectionService;
};

}  // namespace Features::Player::Skills
