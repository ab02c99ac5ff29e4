#pragma once
#include "skills/buffs/AggroService.h"
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Taunts every enemy around the caster into attacking him.
class AggroSkill : public CastSkill {
public:
  AggroSkill(const CastKit& kit, AI::AggroService& aggroService) : CastSkill(kit), _aggroService(aggroService) {}

  Task<> Use(SkillUse use) override;

private:
  Task<> StandOut(SkillUse use);

  AI::AggroService& _aggroService;
};

}  // namespace Features::Player::Skills
