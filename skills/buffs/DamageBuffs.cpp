/*
 * Deals damage at intervals for as long as the buff lasts. Adding the buff fills in who wounds
 * whom and ties the particles to the target's mesh; Update then counts time and sends a hit to
 * AttackController whenever more than a second has passed.
 */
#include "skills/buffs/DamageBuffs.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"

namespace Features::Player::Skills::Buffs {
namespace {

/// The mesh that emits the effect's particles, or null.
SkinnedMeshRenderer* FindBody(const Units::UnitReferenceContainer& view) {
  for (const auto& part : view.DefaultRenderers())
    if (auto* body = dynamic_cast<SkinnedMeshRenderer*>(part.Renderer.Get()); body && part.Main) return body;
  auto armor = view.EquipmentSkinnedMeshes.find(Units::EquipmentType::Armor);
  return armor == view.EquipmentSkinnedMeshes.end() || armor->second.empty() ? nullptr : armor->second.front().Get();
}

}  // namespace

void DamageBuff::OnAdded(const UnitId& sourceUnitId, const UnitId& targetUnitId) {
  // Comes first, because Effect() has nothing to return until the base class has taken the effect
  // from the pool.
  EffectBuff::OnAdded(sourceUnitId, targetUnitId);
  _wound.Attacker = sourceUnitId;
  _wound.Target = targetUnitId;
  Handle<SkinnedMeshRenderer> body = FindBody(_unitsService.GetUnitView(targetUnitId));
  // Set even when null, because a pooled effect may still refer to the mesh of its last unit.
  for (ParticleSystem* system : Effect().ParticleSystems()) system->Shape.Body = body;
}

void DamageBuff::Update() {
  constexpr float Rate = 1, ShareOfHealth = 0.03f;
  _accumulatedTime += Clock::Delta();
  if (_accumulatedTime <= Rate) return;
  _accumulatedTime = 0;  // reset first: if DamageUnit throws, the damage must not repeat next frame
  // Read at each hit, so a changed maximum counts from the next hit on: 500 health gives 15
  // damage.
  _wound.Damage = ShareOfHealth * _unitsService.GetStats(_wound.Target)[Units::StatId::HealthMax].Value();
  _attackController.DamageUnit(_wound);
}

}  // namespace Features::Player::Skills::Buffs

template struct Core::Service<Features::Player::Skills::Buffs::PoisonBuff>;
template struct Core::Service<Features::Player::Skills::Buffs::BleedBuff>;
template struct Core::Service<Features::Player::Skills::Buffs::BurnBuff>;
