#pragma once
#include "engine/animation/Animator.h"

namespace Features::Debug {

/// Writes into the log how long after its beginning an attack strikes and ends. It lies beside the animator, and the
/// clip has the events "AStart", "Attack" and "AEnd".
/// No scene or template of the game uses it.
class DebugAnimationEvents : public Component, public IAnimationEvents {
public:
  void OnAnimationEvent(const std::string& name) override;
  RECORD()

private:
  uint32_t _startTime = 0;  // milliseconds
};

}  // namespace Features::Debug
