/*
 * Times an attack clip through its animation events, with "AStart" as the zero point.
 */
#include "debug/DebugAnimationEvents.h"

#include "engine/base/Describe.h"
#include "engine/tasks/Clock.h"

namespace Features::Debug {

DESCRIBE(DebugAnimationEvents)

void DebugAnimationEvents::OnAnimationEvent(const std::string& name) {
  if (name == "AStart") _startTime = Clock::Milliseconds();
  // Started at 2000 ms, an "Attack" at 2350 ms logs 0.35.
  float seconds = float(Clock::Milliseconds() - _startTime) / 1000;
  if (name == "Attack") Log::Error("attack: {}", seconds);
  if (name == "AEnd") Log::Error("end: {}", seconds);
}

}  // namespace Features::Debug
