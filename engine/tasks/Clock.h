#pragma once

namespace Engine {

/// The time of the game, read once per frame: within one frame everybody sees the same.
///
/// Game time can be slowed and stopped, and never advances by more than a third of a second a frame, so that nothing
/// jumps after a hitch. It is above 0 from the start and never goes back, so 0 can stand for "never".
class Clock {
public:
  /// The length of a physics step.
  static constexpr float StepSeconds = 0.02f;

  /// Game seconds since the program started, and those of this frame.
  static float Time();
  static float Delta();

  /// The same in real time, unaffected by the time scale.
  static float RealTime();
  static float RealDelta();

  /// How fast the game runs: 1 is real time, 0 is paused. A change holds from the next frame on.
  static void SetTimeScale(float scale);

  /// Counts the frames. Use it to detect values cached in an earlier frame.
  static uint64_t FrameNumber();

  /// Milliseconds since the device started, at this very moment, also those in which it slept. The count wraps around,
  /// so only differences of two readings mean something, taken as 32-bit numbers.
  static uint32_t Milliseconds();

private:
  friend class Frame;
  friend class Wait;
  static void Advance(double realSeconds);
  static double ExactTime();
  static double ExactRealTime();
};

}  // namespace Engine
