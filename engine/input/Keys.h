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
  /// While somebody writes, keys are letters: they press nothing, and a touch screen shows its keyboard. Whoever begins
  /// also ends; one may begin before another has ended.
  static void BeginWriting();
  static void EndWriting();
  static bool IsWriting();
  /// What was typed in this frame, in its order.
  static const std::vector<Keystroke>& Keystrokes();

  // For whoever reports the keyboard, at any time before the frame's Advance.
  static void Change(const KeyEvent& event);
  static void Write(std::string_view letters);
  /// Lets go of every key.
  static void ReleaseAll();

  /// Makes what was reported the present, once a frame.
  static void Advance();
};

}  // namespace Engine
