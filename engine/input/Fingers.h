#pragma once
#include "engine/base/Math.h"

namespace Engine {

/// What a finger has done since the last frame.
enum class FingerPhase { Down, Held, Up, Cancelled };

struct Finger {
  int Id = 0;  // not reused while anything could still refer to it
  FingerPhase Phase = FingerPhase::Down;
  Vector2 Position{0};  // pixels, y up
  bool IsKey = false;   // simulated by a key
};

/// The fingers on the screen, as they are in this frame.
///
/// Each finger is there from a frame in which it is Down to one in which it is Up, also when it only tapped between two
/// frames. The system can cancel touches, when a call comes in or the player switches to another program: these end as
/// Cancelled, and must not trigger anything irreversible.
class Fingers {
public:
  /// In the order in which they came down.
  static const std::vector<Finger>& Now();

  /// Whether more than one finger counts. Those that are down when it is switched off end as cancelled: a thumb may
  /// rest where the stick was, and the other one still presses the window that covers it. While it is off, no
  /// finger comes down in the frame in which the previous one ends: it is delayed to the next.
  static bool MultiTouch();
  static void SetMultiTouch(bool isOn);

  // For the input sources: the screen, and keys that simulate fingers. A source identifies its fingers by ids of its
  // own, and may report them at any time before the frame's Advance.

  enum class Source { Screen, Keys };
  static void Down(Source source, int64_t finger, Vector2 position);
  static void Move(Source source, int64_t finger, Vector2 position);
  static void Up(Source source, int64_t finger, Vector2 position);
  static void Cancel(Source source, int64_t finger);
  static void CancelAll();

  /// Applies what was reported. Called once a frame.
  static void Advance();
};

}  // namespace Engine
