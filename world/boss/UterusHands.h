#pragma once
#include "core/helpers/TriggerTracker.h"
#include "engine/render/particles/ParticleSystem.h"
#include "world/boss/BossHand.h"

namespace Features::Bosses {

/// A bundle of hands that crawls over the ground and holds whom it touches.
class UterusHands : public Component {
public:
  /// Tells whom the hands touch.
  Core::TriggerTracker& TriggerTracker() const { return *_triggerTracker; }

  /// Closes over somebody. A ring on the ground shows for how long.
  void Hold(Transform& target, float seconds);
  /// Lets go and sinks into the ground; three seconds later nothing is left to see. Ends with the object.
  Task<> PlayDestroyAnimation();

  RECORD(_hands, _triggerTracker, _holdRing, _earth)

private:
  std::vector<Handle<BossHand>> _hands;
  Handle<Core::TriggerTracker> _triggerTracker;
  Handle<ParticleSystem> _holdRing;  // closes on the ground while somebody is held
  Handle<ParticleSystem> _earth;     // thrown up until they sink
};

}  // namespace Features::Bosses
