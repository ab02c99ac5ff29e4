#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// Heat around the caster that burns every enemy near him, while he goes on with whatever he does.
class RadianceSkill : public CastSkill {
public:
  explicit RadianceSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  using Flames = std::map<UnitId, HeldEffect<EffectReferenceContainer>>;  // on those who burn

  Task<> Burn(SkillUse use);
  void Tick(const SkillUse& use, const UnitInstance& caster, Flames& flames) const;
};

}  // namespace Features::Player::Skills
