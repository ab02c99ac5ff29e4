/*
 * Holds an on/off value and keeps its mark and listeners in step: clicks and code both go through
 * SetValue, which acts only on a change.
 */
#include "engine/ui/controls/Toggle.h"

#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(Toggle)

void Toggle::Created() {
  Selectable::Created();
  ShowValue();
}

void Toggle::SetValue(bool value) {
  if (std::exchange(_value, value) == value) return;
  ShowValue();
  ValueChanged.RaiseGuarded("toggle", value);
}

void Toggle::OnPointerClick(const PointerEvent&) {
  if (IsInteractable()) SetValue(!_value);
}

void Toggle::ShowValue() {
  if (Mark) Mark->SetEnabled(_value);
}

}  // namespace Engine
