#pragma once
#include "skills/casting/ChannelledSkill.h"

namespace Features::Player::Skills {

/// A spin that strikes every enemy around the caster.
class WindmillSkill : public ChannelledSkill {
public:
  explicit WindmillSkill(const CastKit& kit) : ChannelledSkill(kit, "castChanneling2") {}

private:
  class Blades;
  std::unique_ptr<Channel> Begin(const SkillUse& use, const UnitInstance& caster) override;
};

}  // namespace Features::Player::Skills
