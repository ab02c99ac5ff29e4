#pragma once
#include "skills/active/AreaBuff.h"
#include "skills/effects/HealingMarkEffect.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player::Skills {

/// Places a totem: allies around it gain block chance, enemies take damage. All totems of one skill tick together, for
/// the hero's team and with him as the attacker, and are removed with the skill.
class HealingMark : public CastSkill {
public:
  HealingMark(const CastKit& kit, const HeroUnitSelectionService& heroUnitSelectionService)
      : CastSkill(kit), _heroUnitSelectionService(heroUnitSelectionService) {}

  Task<> Use(SkillUse use) override;

private:
  struct Mark {
    HeldEffect<Views::HealingMarkEffect> Effect;
    Vector3 Place;
    float StartTime;
  };

  void PutUp(const UnitInstance& caster);
  Task<> Watch();
  void Tick();
  float Value(SkillStatId id) const { return (*_stats)[id].Value(); }

  const HeroUnitSelectionService& _heroUnitSelectionService;
  // From the latest use; they apply to all totems. They live as long as the skill, which owns this object.
  const SkillStats* _stats = nullptr;
  const SkillConfig* _config = nullptr;
  std::optional<AreaBuff> _block;
  std::vector<Mark> _marks;  // the oldest first
  float _lastTick = 0;
  TaskHandle _watch;
  Tasks _tasks;
};

}  // namespace Features::Player::Skills
