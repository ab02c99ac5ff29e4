#pragma once
#include "engine/base/Subscriptions.h"
#include "engine/input/KeyFingers.h"
#include "engine/tasks/Frame.h"

namespace Engine {

/// Feeds the system's input events into the frame: fingers, the pointer and the keyboard. The program keeps one for its
/// whole run, created after the window, so that each frame sees the events that the window has just polled.
class Input {
public:
  Input();

  /// Sets the key bindings that press the user interface, replacing the previous ones.
  void SetKeyFingers(KeyFingers keys) { _keyFingers = std::move(keys); }

private:
  void OnTouched(const TouchEvent& touch);
  void OnFocusChanged(const bool& hasFocus);
  void Advance();

  std::optional<KeyFingers> _keyFingers;
  FrameStep _step;
  Subscriptions _subscriptions;
};

}  // namespace Engine
