#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A temporary aura that burns every enemy near the caster. He is free to act meanwhile.
class RadianceSkill : public CastSkill {
public:
  explicit RadianceSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  using Flames = std::map<UnitId, HeldEffect<EffectReferenceContainer>>;  // the effect on each burning enemy

  Task<> Burn(SkillUse use);
  void Tick(const SkillUse& use, const UnitInstance& caster, Flames& flames) const;
};

}  // namespace Features::Player::Skills
