/*
 * Defines what each kind of aura does to the units it touches. Most return a guard from
 * OnAddUnitEffect, which the base class stores and destroys when the unit leaves or the aura ends,
 * so there is no code here to undo a change. The projectile aura instead manages one blocker for
 * its whole life, and the fire and poison auras renew timed buffs from Update.
 */
#include "skills/auras/AuraControllers.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"
#include "skills/buffs/DamageBuffs.h"
#include "units/registry/ControlLock.h"
#include "units/registry/TemporaryModificator.h"

namespace Features::Auras {

using namespace Network::Shared::Configs::Auras;
using Player::Skills::Buffs::Renewal;
using std::make_shared;
using Units::ModificationType;
using Units::StatId;
using Units::TemporaryModificator;

// Two stat changes have to share one guard, so both sit in a vector. The shared pointer to void
// still destroys it as a vector, which ends both changes together.
AuraController::Touch SpeedAuraController::OnAddUnitEffect(const UnitId& unitId) {
  const auto& data = Data<SpeedAuraData>();
  auto changes = make_shared<std::vector<TemporaryModificator>>();
  changes->emplace_back(_unitsService, unitId, StatId::MoveSpeed, ModificationType::Percentage,
                        data.MovementSpeedAmount);
  changes->emplace_back(_unitsService, unitId, StatId::AttackSpeed, ModificationType::Percentage,
                        data.AttackSpeedAmount);
  return changes;
}

AuraController::Touch LifeStealAuraController::OnAddUnitEffect(const UnitId& unitId) {
  return make_shared<TemporaryModificator>(_unitsService, unitId, StatId::LifeSteal, ModificationType::Absolute,
                                           Data<LifeStealAuraData>().LifeStealAmount);
}

AuraController::Touch DamageReflectionAuraController::OnAddUnitEffect(const UnitId& unitId) {
  return make_shared<TemporaryModificator>(_unitsService, unitId, StatId::DamageReflection, ModificationType::Absolute,
                                           Data<DamageReflectionAuraData>().DamageReflectionAmount);
}

// The configured amount is passed on as it is, with no change of sign.
AuraController::Touch FrostAuraController::OnAddUnitEffect(const UnitId& unitId) {
  return make_shared<TemporaryModificator>(_unitsService, unitId, StatId::MoveSpeed, ModificationType::Percentage,
                                           Data<FrostAuraData>().SlowdownAmount);
}

AuraController::Touch NoSkillsAuraController::OnAddUnitEffect(const UnitId& unitId) {
  // Named first because make_shared can't deduce a type from a bare braced list.
  std::initializer_list<Units::ControlLock::Flag> flags = {&Units::IUnitController::SkillsEnabled};
  return make_shared<Units::ControlLock>(_unitsService, unitId, flags);
}

// Runs after AddAura has stored the data and the carrier, so Data() and CarrierId() can be used
// here.
void ProjectileBlockingAuraController::OnAuraAdded() {
  auto carrier = _unitsService.GetUnitInstance(CarrierId());
  _blocker = _projectileBlockerService.SpawnBlocker(Data<ProjectileBlockingAuraData>().BlockerEffect,
                                                    carrier.Data.TeamId, carrier.Position(), NoRotation);
}

void ProjectileBlockingAuraController::OnAuraRemoved() {
  if (_blocker) _projectileBlockerService.DestroyBlocker(*_blocker);
}

void ProjectileBlockingAuraController::Update() {
  // The blocker was spawned at a position and not attached to the carrier, so it has to be moved
  // in each frame.
  if (_blocker) _blocker->GetTransform().SetPosition(_unitsService.GetUnitInstance(CarrierId()).Position());
}

void BuffAuraController::Update() {
  constexpr float RefreshRate = 0.25f;
  _sinceRefresh += Clock::Delta();
  // With frames of 0.1 s, the sum passes 0.25 on the third frame, at 0.3. The excess is dropped,
  // so the real interval is never shorter than RefreshRate, but can be longer by up to a frame.
  if (_sinceRefresh <= RefreshRate) return;
  _sinceRefresh = 0;
  // AddBuff must not add or remove touched units, because their map is being walked here.
  VisitTouched([this](const UnitId& unitId) { AddBuff(unitId); });
}

void FireAuraController::AddBuff(const UnitId& unitId) {
  constexpr float Duration = 0.5f;  // must exceed the refresh interval, or the buff would expire before it deals damage
  // Restart sets the end to 0.5 s from now. Prolong would add 0.5 s at each refresh, about every
  // 0.25 s, and the fire would burn on long after the unit had left.
  _buffsService.AddBuff<Player::Skills::Buffs::BurnBuff>(CarrierId(), unitId, Duration, Renewal::Restart);
}

void PoisonAuraController::AddBuff(const UnitId& unitId) {
  // The poison lasts for the configured duration after the last refresh, so that is how long it
  // stays on a unit that has left the range.
  _buffsService.AddBuff<Player::Skills::Buffs::PoisonBuff>(CarrierId(), unitId, Data<PoisonAuraData>().Duration,
                                                           Renewal::Restart);
}

}  // namespace Features::Auras

template struct Core::Service<Features::Auras::SpeedAuraController>;
template struct Core::Service<Features::Auras::LifeStealAuraController>;
template struct Core::Service<Features::Auras::DamageReflectionAuraController>;
template struct Core::Service<Features::Auras::ProjectileBlockingAuraController>;
template struct Core::Service<Features::Auras::FrostAuraController>;
template struct Core::Service<Features::Auras::NoSkillsAuraController>;
template struct Core::Service<Features::Auras::FireAuraController>;
template struct Core::Service<Features::Auras::PoisonAuraController>;
