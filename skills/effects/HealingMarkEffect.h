#pragma once
#include "core/effects/EffectReferenceContainer.h"

namespace Features::Player::Skills::Views {

/// An effect that shows its range: the healing mark and the block aura.
class HealingMarkEffect : public EffectReferenceContainer {
public:
  /// One metre wide at a scale of 1.
  Transform& RangeRoot() const { return *_rangeRoot; }

  RECORD(_particleSystem, _additionalParticleSystems, _rangeRoot)

private:
  Handle<Transform> _rangeRoot;
};

}  // namespace Features::Player::Skills::Views
