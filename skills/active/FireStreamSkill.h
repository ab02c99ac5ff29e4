#pragma once
#include "skills/casting/ChannelledSkill.h"

namespace Features::Player::Skills {

/// A stream of fire from the caster's hands that turns towards his target.
class FireStreamSkill : public ChannelledSkill {
public:
  explicit FireStreamSkill(const CastKit& kit) : ChannelledSkill(kit, "castChanneling3") {}

private:
  class Flame;
  std::unique_ptr<Channel> Begin(const SkillUse& use, const UnitInstance& caster) override;
};

}  // namespace Features::Player::Skills
