#pragma once
#include "core/helpers/TaskSlot.h"
#include "engine/ui/controls/Button.h"

namespace Features::UIControls {

/// A button that also raises events on press and release, and in every frame while it is held: the hero attacks for as
/// long as the player presses. Only its own Interactable flag suppresses them, not that of a parent group.
class AdvancedButton : public Button {
public:
  Event<> PointerDown;
  Event<> PointerUp;
  /// At the press, before PointerDown, and once in each frame while the button is held.
  Event<> Pressed;

  /// The path of the sound that a click makes; none when empty.
  std::string ClickSound;

  bool IsPressed() { return State() == SelectionState::Pressed; }
  bool IsDisabled() { return State() == SelectionState::Disabled; }

  /// Stops raising Pressed until the button is pressed again.
  void LetGo() { _isLetGo = true; }

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent& event) override;

  RECORD(Interactable, Target, Looks, ClickSound)

private:
  Task<> TellWhileHeld();

  bool _isLetGo = false;
  Core::TaskSlot _telling;
};

}  // namespace Features::UIControls
