/*
 * Shows the freeze effect and cuts a unit's movement and attack speed for as long as the
 * modificators it holds exist.
 */
#include "skills/buffs/FreezeBuff.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Buffs {

using Units::StatId;

void FreezeBuff::OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) {
  // Leaves 30%: a speed of 5 becomes 1.5.
  constexpr float Slowdown = -0.7f;
  EffectBuff::OnAdded(sourceUnitId, targetUnitId);
  for (StatId speed : {StatId::MoveSpeed, StatId::AttackSpeed})
    _modificators.emplace_back(_unitsService, targetUnitId, speed, Units::ModificationType::Percentage, Slowdown);
}

void FreezeBuff::OnRemoved() {
  EffectBuff::OnRemoved();
  // Destroying them gives the speeds back.
  _modificators.clear();
}

}  // namespace Features::Player::Skills::Buffs

template struct Core::Service<Features::Player::Skills::Buffs::FreezeBuff>;
