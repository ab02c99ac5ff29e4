#pragma once
#include "skills/buffs/EffectBuff.h"

namespace Features::Player::Skills::Buffs {

/// Marks a unit that was taunted. It changes nothing; minds ask for it.
class AggroBuff : public EffectBuff {
public:
  AggroBuff(const Units::UnitsService& unitsService, ComponentsPoolService& componentsPoolService)
      : EffectBuff(unitsService, componentsPoolService, "Prefabs/Effects/Aggro") {}
  void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) override;
};

}  // namespace Features::Player::Skills::Buffs
