#pragma once
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Auras {

/// An effect on the units around its owner; derived records define which.
struct AuraData {
  virtual ~AuraData() = default;

  float Range = 0;
  Text OwnerEffect;   // resource path, empty for none
  Text TargetEffect;  // the same, on every unit that it affects
  RECORD(Range, OwnerEffect, TargetEffect)

  static const Engine::KindsOf<AuraData>& AllKinds();
};

/// Slows enemies down.
struct FrostAuraData : AuraData {
  float SlowdownAmount = 0;  // a fraction that is added: -0.25 slows by a quarter
  RECORD(Range, OwnerEffect, TargetEffect, SlowdownAmount)
};

/// Burns enemies.
struct FireAuraData : AuraData {
  RECORD(Range, OwnerEffect, TargetEffect)
};

/// Poisons enemies.
struct PoisonAuraData : AuraData {
  float Duration = 0;  // seconds
  RECORD(Range, OwnerEffect, TargetEffect, Duration)
};

/// Allies move and attack faster.
struct SpeedAuraData : AuraData {
  float MovementSpeedAmount = 0;
  float AttackSpeedAmount = 0;
  RECORD(Range, OwnerEffect, TargetEffect, MovementSpeedAmount, AttackSpeedAmount)
};

/// Allies heal from the damage they deal.
struct LifeStealAuraData : AuraData {
  float LifeStealAmount = 0;
  RECORD(Range, OwnerEffect, TargetEffect, LifeStealAmount)
};

/// Allies reflect a fraction of the damage they take.
struct DamageReflectionAuraData : AuraData {
  float DamageReflectionAmount = 0;
  RECORD(Range, OwnerEffect, TargetEffect, DamageReflectionAmount)
};

/// Stops arrows and fireballs.
struct ProjectileBlockingAuraData : AuraData {
  Text BlockerEffect;
  RECORD(Range, OwnerEffect, TargetEffect, BlockerEffect)
};

/// Enemies cannot use their skills.
struct NoSkillsAuraData : AuraData {
  RECORD(Range, OwnerEffect, TargetEffect)
};

}  // namespace Network::Shared::Configs::Auras
