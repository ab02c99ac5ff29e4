#pragma once
#include "engine/animation/Animator.h"

namespace Features::Debug {

/// Logs the time from an attack's start to its hit and to its end. Put it on the animator's object; the clip needs the
/// events "AStart", "Attack" and "AEnd".
/// No scene or template of the game uses it.
class DebugAnimationEvents : public Component, public IAnimationEvents {
public:
  void OnAnimationEvent(const std::string& name) override;
  RECORD()

private:
  uint32_t _startTime = 0;  // milliseconds
};

}  // namespace Features::Debug
