#pragma once
#include "engine/animation/Animator.h"

namespace Features::Units {

/// Raises a unit's animation events: an attack's hit and end, and the sounds of movements. It is on the same object as
/// the unit's animator.
class AnimationEventsReferenceContainer : public Component, public IAnimationEvents {
public:
  RECORD()

  Event<> AttackHit;
  /// Also when the attack is cut short.
  Event<> AttackComplete;
  /// With the path of the sound.
  Event<std::string> Sound;

  void AttackHitEvent() { AttackHit.Raise(); }
  void AttackCompleteEvent() { AttackComplete.Raise(); }

  void OnAnimationEvent(const std::string& name) override;
};

}  // namespace Features::Units
