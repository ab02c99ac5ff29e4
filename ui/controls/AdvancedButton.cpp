/*
 * Adds press, release and held events and a click sound to Button. A press starts a task that
 * raises Pressed frame by frame until the button is released, let go or made non-interactable.
 */
#include "ui/controls/AdvancedButton.h"

#include "engine/scene/PartField.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::UIControls {

DESCRIBE(AdvancedButton)

void AdvancedButton::OnPointerDown(const PointerEvent& event) {
  Button::OnPointerDown(event);
  if (!Interactable) return;
  // Reset before the task starts, or an earlier LetGo would end its loop at once.
  _isLetGo = false;
  _telling.Start(TasksWhileActive(), [this] { return TellWhileHeld(); });
  PointerDown.RaiseGuarded("press");
}

void AdvancedButton::OnPointerUp(const PointerEvent& event) {
  Button::OnPointerUp(event);
  if (Interactable) PointerUp.RaiseGuarded("release");
}

void AdvancedButton::OnPointerClick(const PointerEvent& event) {
  if (IsInteractable() && !ClickSound.empty()) Sounds::PlayInterfaceSound(ClickSound);
  Button::OnPointerClick(event);
}

Task<> AdvancedButton::TellWhileHeld() {
  while (IsHeld() && !_isLetGo && Interactable) {
    Pressed.RaiseGuarded("held button");
    co_await NextFrame();
  }
}

}  // namespace Features::UIControls
