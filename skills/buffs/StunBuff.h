#pragma once
#include "skills/buffs/IBuff.h"
#include "skills/casting/HeldEffect.h"
#include "units/registry/ControlLock.h"

namespace Features::Player::Skills::Buffs {

/// Keeps a unit from walking, striking and casting, with stars over its head.
class StunBuff : public IBuff {
public:
  StunBuff(const Units::UnitsService& unitsService, ComponentsPoolService& componentsPoolService)
      : _unitsService(unitsService), _componentsPoolService(componentsPoolService) {}
  void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) override;
  void OnRemoved() override;

private:
  const Units::UnitsService& _unitsService;
  ComponentsPoolService& _componentsPoolService;
  std::optional<Units::ControlLock> _lock;
  HeldEffect<Views::WindWallEffect> _effect;
};

}  // namespace Features::Player::Skills::Buffs
