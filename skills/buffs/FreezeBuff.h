#pragma once
#include "skills/buffs/EffectBuff.h"
#include "units/registry/TemporaryModificator.h"

namespace Features::Player::Skills::Buffs {

/// Slows a unit down: it walks and strikes at less than a third of its speed.
class FreezeBuff : public EffectBuff {
public:
  FreezeBuff(const Units::UnitsService& unitsService, ComponentsPoolService& componentsPoolService)
      : EffectBuff(unitsService, componentsPoolService, "Prefabs/Effects/FreezeEffect") {}
  void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) override;
  void OnRemoved() override;

private:
  std::vector<Units::TemporaryModificator> _modificators;
};

}  // namespace Features::Player::Skills::Buffs
