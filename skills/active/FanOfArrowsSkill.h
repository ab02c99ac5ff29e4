#pragma once
#include "skills/casting/ISkillController.h"
#include "units/combat/ProjectilesController.h"

namespace Features::Player::Skills {

/// A fan of knives, thrown in passing.
class FanOfArrowsSkill : public IActiveSkillController {
public:
  FanOfArrowsSkill(const Units::UnitsService& unitsService, ProjectilesController& projectilesController,
                   Sounds::SoundService& soundService)
      : _unitsService(unitsService), _projectilesController(projectilesController), _soundService(soundService) {}

  Task<> Use(SkillUse use) override;

private:
  /// Turns the caster to his target, if he has one, and gives the direction of the throw.
  Vector3 Aim(const Units::UnitInstance& caster) const;
  void Throw(const SkillUse& use, Vector3 aim);

  const Units::UnitsService& _unitsService;
  ProjectilesController& _projectilesController;
  Sounds::SoundService& _soundService;
};

}  // namespace Features::Player::Skills
