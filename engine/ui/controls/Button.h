#pragma once
#include "engine/base/Event.h"
#include "engine/ui/controls/Selectable.h"

namespace Engine {

/// Raises Clicked when it is pressed and released.
class Button : public Selectable, public ClickHandler {
public:
  Event<> Clicked;

  /// Quick taps go on from a button to the next of the same kind, see Pointers. Most buttons have none. "Close" is that
  /// of the buttons that only close a window.
  std::string Kind;

  void OnPointerClick(const PointerEvent& event) override;

  RECORD(Interactable, Target, Looks, Kind)
};

}  // namespace Engine
