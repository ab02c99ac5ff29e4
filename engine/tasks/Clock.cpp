/*
 * Keeps the frame's times in one record that only Advance moves on, while Milliseconds asks the
 * system at each call unless uptime is simulated.
 */
#include "engine/tasks/Clock.h"

#include <time.h>

#include "engine/tasks/SimulatedUptime.h"

namespace Engine {
namespace {

constexpr double LongestFrame = 1.0 / 3;

struct Reading {
  double Time = 0.02;
  double Delta = 0;
  double RealTime = 0;
  double RealDelta = 0;
  float Scale = 1;
  uint64_t Frame = 0;
} Now;

}  // namespace

float Clock::Time() { return float(Now.Time); }
float Clock::Delta() { return float(Now.Delta); }
float Clock::RealTime() { return float(Now.RealTime); }
float Clock::RealDelta() { return float(Now.RealDelta); }
void Clock::SetTimeScale(float scale) { Now.Scale = std::max(scale, 0.0f); }
uint64_t Clock::FrameNumber() { return Now.Frame; }
double Clock::ExactTime() { return Now.Time; }
double Clock::ExactRealTime() { return Now.RealTime; }

uint32_t Clock::Milliseconds() {
  if (SimulatedUptime::IsOn()) return uint32_t(std::llround(Now.RealTime * 1000));
  timespec now{};
  clock_gettime(CLOCK_BOOTTIME, &now);
  // Multiplied in 64 bits and then cut to 32, so the count wraps after about 49.7 days.
  return uint32_t(int64_t(now.tv_sec) * 1000 + now.tv_nsec / 1'000'000);
}

void Clock::Advance(double realSeconds) {
  Now.RealDelta = std::max(realSeconds, 0.0);
  Now.RealTime += Now.RealDelta;
  // After a hitch of 0.5 seconds at scale 1, game time gains a third, real time the full 0.5.
  Now.Delta = std::min(Now.RealDelta * Now.Scale, LongestFrame);
  Now.Time += Now.Delta;
  Now.Frame++;
}

}  // namespace Engine
