#include "skills/buffs/EffectBuff.h"

#include "core/pool/PoolExtensions.h"

namespace Features::Player::Skills::Buffs {

void EffectBuff::OnAdded(const UnitId&, const UnitId& targetUnitId) {
  Transform& place = _unitsService.GetUnitView(targetUnitId).HitEffectAttachPoint();
  _effect = _componentsPoolService.Pop<EffectReferenceContainer>(_effectPath, place.Position(), NoRotation, &place);
  _effect->ParticleSystem().Play();
}

void EffectBuff::OnRemoved() {
  if (_effect) StopAndPushEffect(_componentsPoolService, _effectPath, *_effect);
}

}  // namespace Features::Player::Skills::Buffs
