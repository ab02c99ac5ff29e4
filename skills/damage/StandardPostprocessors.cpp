/*
 * Reacts to damage with follow-up actions: healing the attacker or striking back at it. Both
 * processors look units up by id for each hit and do nothing if one they need is gone.
 */
#include "skills/damage/StandardPostprocessors.h"

#include "core/pool/PoolExtensions.h"

namespace Features::Player::Skills::DamageProcessors {

using Units::StatId;

void LifeStealPostprocessor::Postprocess(float damage, const Wound& wound) {
  auto attacker = _unitsService.TryGetUnit(wound.Attacker);
  // A fatal hit is reflected before its victim is marked dead. Healing from that reflection would make him immortal.
  if (!attacker || attacker->RuntimeStats[Units::RuntimeStatId::Health].Value() <= 0) return;
  // A LifeSteal of 0.1 turns 50 damage into 5 health.
  float stolen = attacker->Stats[StatId::LifeSteal].Value() * damage;
  if (stolen > 0) _healController.HealUnit({.Unit = wound.Attacker, .Amount = stolen});
}

void ReflectionPostprocessor::Postprocess(float damage, const Wound& wound) {
  auto attacker = _unitsService.TryGetUnit(wound.Attacker), target = _unitsService.TryGetUnit(wound.Target);
  // Reflected damage is itself sent as Pure, so this check stops two reflecting units from
  // bouncing one hit back and forth.
  if (wound.Pure || !attacker || !target) return;
  float reflected = target->Stats[StatId::DamageReflection].Value() * damage;
  if (reflected <= 0) return;
  Vector3 place = attacker->Position() + Up;
  // Points from the target to the attacker. It can be zero when they stand on the same spot, and
  // then gives no direction to look in.
  Vector3 way = OnGround(place - target->Position());
  _attackController.DamageUnit({.Attacker = wound.Target, .Target = wound.Attacker, .Damage = reflected, .Pure = true});
  PlayAndPushEffect(_componentsPoolService, "Prefabs/Effects/ReflectionDamage", place,
                    IsZero(way) ? NoRotation : LookRotation(way));
}

}  // namespace Features::Player::Skills::DamageProcessors
