#pragma once
#include "engine/animation/Animator.h"

namespace Features::Units {

/// Tells the game when an attack's clip comes to its hit and to its end. It lies beside the unit's animator.
class AnimationEventsReferenceContainer : public Component, public IAnimationEvents {
public:
  RECORD()

  Event<> AttackHit;
  /// Also when the attack is cut short.
  Event<> AttackComplete;

  void AttackHitEvent() { AttackHit.Raise(); }
  void AttackCompleteEvent() { AttackComplete.Raise(); }

  void OnAnimationEvent(const std::string& name) override;
};

}  // namespace Features::Units
