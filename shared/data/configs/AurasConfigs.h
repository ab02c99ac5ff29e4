#pragma once
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Auras {

/// Something that a unit spreads around itself; its kinds say what.
struct AuraData {
  virtual ~AuraData() = default;

  float Range = 0;
  Text OwnerEffect;   // resource path, empty for none
  Text TargetEffect;  // the same, on every unit that it touches
  RECORD(Range, OwnerEffect, TargetEffect)

  static const Engine::KindsOf<AuraData>& AllKinds();
};

/// Slows enemies down.
struct FrostAuraData : AuraData {
  float SlowdownAmount = 0;  // a share that is added: -0.25 takes a quarter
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

/// Friends move and strike faster.
struct SpeedAuraData : AuraData {
  float MovementSpeedAmount = 0;
  float AttackSpeedAmount = 0;
  RECORD(Range, OwnerEffect, TargetEffect, MovementSpeedAmount, AttackSpeedAmount)
};

/// Friends heal from the damage they deal.
struct LifeStealAuraData : AuraData {
  float LifeStealAmount = 0;
  RECORD(Range, OwnerEffect, TargetEffect, LifeStealAmount)
};

/// Friends return a share of the damage they take.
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
