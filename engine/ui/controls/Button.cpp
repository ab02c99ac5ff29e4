#include "engine/ui/controls/Button.h"

#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(Button)

void Button::OnPointerClick(const PointerEvent&) {
  if (IsInteractable()) Clicked.RaiseGuarded(GetObject().Name());
}

}  // namespace Engine
