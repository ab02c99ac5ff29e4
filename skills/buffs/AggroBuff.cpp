#include "skills/buffs/AggroBuff.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Buffs {

void AggroBuff::OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) {
  constexpr float AboveBody = 1.5f;  // of the height at which blows show: the sign stands over the head
  EffectBuff::OnAdded(sourceUnitId, targetUnitId);
  const Units::UnitReferenceContainer& unit = _unitsService.GetUnitView(targetUnitId);
  Vector3 body = unit.HitEffectAttachPoint().Position();
  Effect().GetTransform().SetPosition(body + Up * (AboveBody * (body.y - unit.GetTransform().Position().y)));
}

}  // namespace Features::Player::Skills::Buffs

template struct Core::Service<Features::Player::Skills::Buffs::AggroBuff>;
