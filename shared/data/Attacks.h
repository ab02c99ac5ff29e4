#pragma once
#include "engine/base/List.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Items::Components {

/// One of the sounds of an attack or of its hit.
struct AttackSound {
  Text Path;
  RECORD(Path)
};

}  // namespace Network::Shared::Configs::Items::Components

namespace Network::Shared::Configs::Units::Attack {

/// One basic attack of a unit or of a weapon.
struct AttackInfoData {
  virtual ~AttackInfoData() = default;
  virtual const Text& GetAnimationTrigger() const = 0;
  virtual Attack::DamageType GetDamageType() const = 0;

  static const Engine::KindsOf<AttackInfoData>& AllKinds();
};

/// An attack with a projectile.
struct RangeAttackInfoData : AttackInfoData {
  Text AnimationTrigger;
  Items::AttachPoint AttachPoint{};  // where the projectile leaves the model
  Text ProjectilePath;
  Text ImpactPath;
  float Speed = 0;
  List<Items::Components::AttackSound> HitSounds = nullptr;
  Text AOEEffectPath;
  Attack::DamageType DamageType{};
  RECORD(AnimationTrigger, AttachPoint, ProjectilePath, ImpactPath, Speed, HitSounds, AOEEffectPath, DamageType)

  const Text& GetAnimationTrigger() const override { return AnimationTrigger; }
  Attack::DamageType GetDamageType() const override { return DamageType; }
};

/// A bow shot: the client animates drawing and releasing the bow.
struct BowRangeAttackInfoData : RangeAttackInfoData {
  RECORD(AnimationTrigger, AttachPoint, ProjectilePath, ImpactPath, Speed, HitSounds, AOEEffectPath, DamageType)
};

/// An attack that charges before it strikes.
struct ChargedAttackInfoData : AttackInfoData {
  Text AnimationTrigger;
  float ChargeDuration = 0;
  Text ChargeTrigger;
  Text HitEffectPath;
  Text ChargeEffectPath;
  Attack::DamageType DamageType{};
  RECORD(AnimationTrigger, ChargeDuration, ChargeTrigger, HitEffectPath, ChargeEffectPath, DamageType)

  const Text& GetAnimationTrigger() const override { return AnimationTrigger; }
  Attack::DamageType GetDamageType() const override { return DamageType; }
};

/// A strike at close range, which hits within an angle in front of the attacker.
struct MeleeAttackInfoData : AttackInfoData {
  Text AnimationTrigger;
  float MaxAngle = 45;
  Text AOEEffectPath;
  Attack::DamageType DamageType{};
  RECORD(AnimationTrigger, MaxAngle, AOEEffectPath, DamageType)

  const Text& GetAnimationTrigger() const override { return AnimationTrigger; }
  Attack::DamageType GetDamageType() const override { return DamageType; }
};

}  // namespace Network::Shared::Configs::Units::Attack
