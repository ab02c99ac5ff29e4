#pragma once
#include "skills/casting/ChannelledSkill.h"

namespace Features::Player::Skills {

/// Chains the enemies around the caster to him, damaging them and healing him.
class MassiveLifesteal : public ChannelledSkill {
public:
  explicit MassiveLifesteal(const CastKit& kit) : ChannelledSkill(kit, "castChanneling") {}

private:
  class Drain;
  std::unique_ptr<Channel> Begin(const SkillUse& use, const UnitInstance& caster) override;
};

}  // namespace Features::Player::Skills
