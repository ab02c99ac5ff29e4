#pragma once
#include "skills/buffs/IBuff.h"
#include "skills/casting/HeldEffect.h"
#include "units/registry/UnitsService.h"

namespace Features::Player::Skills::Buffs {

/// A buff that shows as an effect on the body of its unit for as long as it lasts.
class EffectBuff : public IBuff {
public:
  void OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) override;
  void OnRemoved() override { _effect = {}; }

protected:
  EffectBuff(const Units::UnitsService& unitsService, ComponentsPoolService& componentsPoolService, const char* effect)
      : _unitsService(unitsService), _componentsPoolService(componentsPoolService), _effectPath(effect) {}

  EffectReferenceContainer& Effect() const { return *_effect; }

  const Units::UnitsService& _unitsService;

private:
  ComponentsPoolService& _componentsPoolService;
  const Text _effectPath;
  HeldEffect<EffectReferenceContainer> _effect;
};

}  // namespace Features::Player::Skills::Buffs
