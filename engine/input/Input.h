#pragma once
#include "engine/base/Subscriptions.h"
#include "engine/input/KeyFingers.h"
#include "engine/tasks/Frame.h"

namespace Engine {

/// Brings what the system tells of the player into the frame: fingers, the pointer and the keyboard. The program keeps
/// one for its whole life, made after the window, so that each frame sees what the window has just heard.
class Input {
public:
  Input();

  /// Lets keys press the user interface, in place of those before.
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
