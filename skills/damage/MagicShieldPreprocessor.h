#pragma once
#include "engine/base/Event.h"
#include "units/combat/DamageProcessService.h"

namespace Features::Player::Skills::DamageProcessors {

/// Absorbs its unit's damage, up to a total of `health`.
class MagicShieldPreprocessor : public IDamagePreprocessor {
public:
  explicit MagicShieldPreprocessor(float health) : _health(health) {}
  float Preprocess(float damage, const Wound& wound) override;

  /// Raised when the shield is used up. Its owner must then remove it.
  Event<> OnDestroyed;

private:
  float _health;
};

}  // namespace Features::Player::Skills::DamageProcessors
