#pragma once
#include "skills/buffs/EffectBuff.h"

namespace Features::Player::Skills::Buffs {

/// Marks a taunted unit. It changes nothing itself; behaviour trees check for it.
class AggroBuff : public EffectBuff {
public:
  AggroBuff(const Units::UnitsService& unitsService, ComponentsPoolService& componentsPoolService)
      : EffectBuff(unitsService, componentsPoolService, "Prefabs/Effects/Aggro") {}
  void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) override;
};

}  // namespace Features::Player::Skills::Buffs
