#pragma once
#include "core/helpers/TaskSlot.h"
#include "engine/ui/controls/Button.h"

namespace Features::UIControls {

/// A button that also tells when a finger comes down and goes up, and that goes on telling while it is held: the hero
/// strikes for as long as the player presses. Only the button's own switch silences it, not that of a group above it.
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

  /// Whoever holds the button has to press it anew.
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
