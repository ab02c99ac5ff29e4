#pragma once
#include "skills/buffs/BuffsService.h"
#include "skills/casting/ISkillController.h"

namespace Features::Player::Skills {

/// A blow on the ground that hurts and stuns every enemy around the caster.
class ClapSkill : public IActiveSkillController {
public:
  ClapSkill(const Units::UnitsService& unitsService, const Teams::TeamsService& teamsService,
            AttackController& attackController, Buffs::BuffsService& buffsService,
            ComponentsPoolService& componentsPoolService)
      : _unitsService(unitsService),
        _teamsService(teamsService),
        _attackController(attackController),
        _buffsService(buffsService),
        _componentsPoolService(componentsPoolService) {}

  Task<> Use(SkillUse use) override;

private:
  void Strike(const SkillUse& use);

  const Units::UnitsService& _unitsService;
  const Teams::TeamsService& _teamsService;
  AttackController& _attackController;
  Buffs::BuffsService& _buffsService;
  ComponentsPoolService& _componentsPoolService;
};

}  // namespace Features::Player::Skills
