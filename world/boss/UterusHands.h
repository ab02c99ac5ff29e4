#pragma once
#include "core/helpers/TriggerTracker.h"
#include "engine/render/particles/ParticleSystem.h"
#include "world/boss/BossHand.h"

namespace Features::Bosses {

/// A bundle of hands that crawls over the ground and holds the unit that it touches.
class UterusHands : public Component {
public:
  /// Raises events for the colliders that the hands touch.
  Core::TriggerTracker& TriggerTracker() const { return *_triggerTracker; }

  /// Grabs the target. A ring on the ground shows the remaining time.
  void Hold(Transform& target, float seconds);
  /// Lets go and sinks into the ground within three seconds. The coroutine ends early if the object is destroyed.
  Task<> PlayDestroyAnimation();

  RECORD(_hands, _triggerTracker, _holdRing, _earth)

private:
  std::vector<Handle<BossHand>> _hands;
  Handle<Core::TriggerTracker> _triggerTracker;
  Handle<ParticleSystem> _holdRing;  // closes on the ground while somebody is held
  Handle<ParticleSystem> _earth;     // flying dirt, emitted until they sink
};

}  // namespace Features::Bosses
