/*
 * Shows a buff by playing a pooled effect that is parented to the unit's hit effect point, so that
 * it moves with the unit.
 */
#include "skills/buffs/EffectBuff.h"

namespace Features::Player::Skills::Buffs {

void EffectBuff::OnAdded(const UnitId&, const UnitId& targetUnitId) {
  Transform& place = _unitsService.GetUnitView(targetUnitId).HitEffectAttachPoint();
  _effect = {_componentsPoolService, _effectPath,
             _componentsPoolService.Pop<EffectReferenceContainer>(_effectPath, place.Position(), NoRotation, &place)};
  Effect().ParticleSystem().Play();
}

}  // namespace Features::Player::Skills::Buffs
