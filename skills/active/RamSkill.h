#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A charge straight ahead that damages each enemy in its way once.
class RamSkill : public CastSkill {
public:
  explicit RamSkill(const CastKit& kit) : CastSkill(kit) {}

  Task<> Use(SkillUse use) override;

private:
  /// One frame of the charge.
  void Charge(const SkillUse& use, Vector3 direction, std::vector<UnitId>& struck) const;
};

}  // namespace Features::Player::Skills
