/*
 * Takes away a unit's control with a single lock and plays an effect above it. Both are held as
 * members, so they last from OnAdded to OnRemoved.
 */
#include "skills/buffs/StunBuff.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Buffs {

namespace {

const std::string EffectPath = "Prefabs/Effects/Stun";

}  // namespace

void StunBuff::OnAdded(const UnitId&, const UnitId& targetUnitId) {
  constexpr float Height = 1.8f;
  using Units::IUnitController;
  _lock.emplace(
      _unitsService, targetUnitId,
      std::initializer_list<Units::ControlLock::Flag>{
          &IUnitController::AttackEnabled, &IUnitController::MovementEnabled, &IUnitController::SkillsEnabled});
  Transform& unit = _unitsService.GetUnitView(targetUnitId).GetTransform();
  // Parented to the unit, so it keeps its place 1.8 above the unit's position if the unit is
  // moved.
  _effect = {
      _componentsPoolService, EffectPath,
      _componentsPoolService.Pop<Views::WindWallEffect>(EffectPath, unit.Position() + Up * Height, NoRotation, &unit)};
  _effect->Play();
}

void StunBuff::OnRemoved() {
  // Destroying the lock ends this buff's hold on the three flags.
  _lock.reset();
  _effect = {};
}

}  // namespace Features::Player::Skills::Buffs

template struct Core::Service<Features::Player::Skills::Buffs::StunBuff>;
