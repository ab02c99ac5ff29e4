#pragma once
#include "skills/casting/ChannelledSkill.h"

namespace Features::Player::Skills {

/// Ties the enemies around the caster to him and drinks their life.
class MassiveLifesteal : public ChannelledSkill {
public:
  explicit MassiveLifesteal(const CastKit& kit) : ChannelledSkill(kit, "castChanneling") {}

private:
  class Drain;
  std::unique_ptr<Channel> Begin(const SkillUse& use, const UnitInstance& caster) override;
};

}  // namespace Features::Player::Skills
