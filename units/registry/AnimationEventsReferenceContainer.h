#pragma once
#include "engine/animation/Animator.h"

namespace Features::Units {

/// Tells the game when an attack's clip comes to its hit and to its end, and when a movement makes a sound. It lies
/// beside the unit's animator.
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
