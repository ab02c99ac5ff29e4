#include "skills/buffs/AggroBuff.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Buffs {

void AggroBuff::OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) {
  constexpr float AboveBody = 1.5f;  // of the height at which blows show: the sign stands over the head
  EffectBuff::OnAdded(sourceUnitId, targetUnitId);
  const Transform& body = _unitsService.GetUnitView(targetUnitId).HitEffectAttachPoint();
  Effect().GetTransform().SetPosition(body.Position() + Up * (AboveBody * std::abs(body.LocalPosition().y)));
}

}  // namespace Features::Player::Skills::Buffs

template struct Core::Service<Features::Player::Skills::Buffs::AggroBuff>;
