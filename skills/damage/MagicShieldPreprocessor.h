#pragma once
#include "engine/base/Event.h"
#include "units/combat/DamageProcessService.h"

namespace Features::Player::Skills::DamageProcessors {

/// Takes damage in its unit's place until it has taken so much.
class MagicShieldPreprocessor : public IDamagePreprocessor {
public:
  explicit MagicShieldPreprocessor(float health) : _health(health) {}
  float Preprocess(float damage, const Wound& wound) override;

  /// Whoever put the shield up takes it off now.
  Event<> OnDestroyed;

private:
  float _health;
};

}  // namespace Features::Player::Skills::DamageProcessors
