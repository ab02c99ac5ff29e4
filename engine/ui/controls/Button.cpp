/*
 * Turns a pointer click into Clicked, but only while the button is interactable.
 */
#include "engine/ui/controls/Button.h"

#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(Button)

void Button::OnPointerClick(const PointerEvent&) {
  if (IsInteractable()) Clicked.RaiseGuarded("click");
}

}  // namespace Engine
