#pragma once
#include "engine/base/Event.h"
#include "engine/ui/controls/Selectable.h"

namespace Engine {

/// Raises Clicked when it is pressed and released.
class Button : public Selectable, public ClickHandler {
public:
  Event<> Clicked;

  void OnPointerClick(const PointerEvent& event) override;

  RECORD(Interactable, Target, Looks)
};

}  // namespace Engine
