#include "ui/controls/AdvancedButton.h"

#include "engine/scene/PartField.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::UIControls {

DESCRIBE(AdvancedButton)

void AdvancedButton::OnPointerDown(const PointerEvent& event) {
  Button::OnPointerDown(event);
  if (!Interactable) return;
  _isHeld = true;
  _telling.Stop();
  _telling = TasksWhileActive().Run(TellWhileHeld());
  PointerDown.RaiseGuarded("press");
}

void AdvancedButton::OnPointerUp(const PointerEvent& event) {
  Button::OnPointerUp(event);
  LetGo();
  if (Interactable) PointerUp.RaiseGuarded("release");
}

void AdvancedButton::OnPointerClick(const PointerEvent& event) {
  if (IsInteractable() && !ClickSound.empty()) Sounds::PlayInterfaceSound(ClickSound);
  Button::OnPointerClick(event);
}

/// No finger holds what is not there.
void AdvancedButton::Disabled() {
  Button::Disabled();
  LetGo();
}

Task<> AdvancedButton::TellWhileHeld() {
  while (_isHeld && Interactable) {
    Pressed.RaiseGuarded("held button");
    co_await NextFrame();
  }
}

}  // namespace Features::UIControls
