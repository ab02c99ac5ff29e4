#include "skills/buffs/AggroBuff.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Buffs {

void AggroBuff::OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) {
  constexpr float AboveBody = 1.5f;  // times the height of the hit effect point: puts the icon over the head
  EffectBuff::OnAdded(sourceUnitId, targetUnitId);
  const Units::UnitReferenceContainer& unit = _unitsService.GetUnitView(targetUnitId);
  Vector3 body = unit.HitEffectAttachPoint().Position();
  Effect().GetTransform().SetPosition(body + Up * (AboveBody * (body.y - unit.GetTransform().Position().y)));
}

}  // namespace Features::Player::Skills::Buffs

template struct Core::Service<Features::Player::Skills::Buffs::AggroBuff>;
