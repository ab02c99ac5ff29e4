#pragma once
#include "engine/platform/SystemEvents.h"

namespace Engine {

/// One step of text input: a key that went down or repeats, or else the letters that were written.
struct Keystroke {
  Key Which = Key::None;
  std::string Letters = {};
};

/// The keyboard, as it is in this frame.
class Keys {
public:
  static bool WentDown(Key key);
  static bool IsDown(Key key);
  /// Text input mode: keys produce characters and press nothing, and a touch screen shows its keyboard. Each
  /// BeginWriting needs an EndWriting; the pairs may overlap.
  static void BeginWriting();
  static void EndWriting();
  static bool IsWriting();
  /// What was typed in this frame, in its order.
  static const std::vector<Keystroke>& Keystrokes();

  // For the source of keyboard events, at any time before the frame's Advance.
  static void Change(const KeyEvent& event);
  static void Write(std::string_view letters);
  /// Releases every key.
  static void ReleaseAll();

  /// Applies what was reported. Called once a frame.
  static void Advance();
};

}  // namespace Engine
