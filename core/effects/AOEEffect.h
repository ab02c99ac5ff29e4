#pragma once
#include "core/effects/EffectReferenceContainer.h"

namespace Core {

/// The effect of an area attack. Setup shapes it for each attack before it plays.
class AOEEffect : public EffectReferenceContainer {
public:
  /// The full angle of the attacked sector in degrees, and how far the attack reaches.
  virtual void Setup(float angle, float range) = 0;
};

/// A cone of particles that fills the sector of a blow.
class MeleeAOEEffect : public AOEEffect {
public:
  void Setup(float angle, float range) override;
  RECORD(_particleSystem, _additionalParticleSystems)
};

/// An effect that grows to the reach of the attack.
class RangeAOEEffect : public AOEEffect {
public:
  void Setup(float angle, float range) override;
  RECORD(_particleSystem, _additionalParticleSystems)
};

}  // namespace Core
