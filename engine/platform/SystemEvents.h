#pragma once
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Engine {

enum class TouchKind { Down, Move, Up, Cancel };

/// What one finger has done. The mouse is a finger that is down while its button is.
struct TouchEvent {
  int64_t Finger = 0;
  TouchKind Kind = TouchKind::Down;
  Vector2 Position{0};  // pixels, y up
};

// clang-format off
/// The keys that the game can give a meaning, by what is written on them.
enum class Key : uint8_t {
  None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
  Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
  Up, Down, Left, Right, Space, Enter, Escape, Tab, Backspace, Delete, Home, End, Shift, Control,
  F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12
};
// clang-format on

/// A key goes down or up. While it is held, auto-repeat sends further down events.
struct KeyEvent {
  Key Which = Key::None;
  bool IsDown = true;
};

/// The system's input events, raised by the window in the first phase of a frame. Where there is no window, as in
/// tests, others may raise them in the window's place.
class SystemEvents {
public:
  static Event<TouchEvent>& Touched();
  static Event<KeyEvent>& KeyChanged();
  /// Characters typed with a keyboard, real or on the screen, while a text field asks for them.
  static Event<std::string>& TextWritten();
};

}  // namespace Engine
