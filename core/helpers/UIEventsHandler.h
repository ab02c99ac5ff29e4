#pragma once
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Core {

/// Raises events for presses and drags on its element. It takes drags even without subscribers, so a finger that slides
/// over the element presses nothing on it.
class UIEventsHandler : public Component, public PressHandler, public DragHandler {
public:
  Event<PointerEvent> PointerDown;
  Event<PointerEvent> PointerUp;
  Event<PointerEvent> PointerDrag;

  void OnPointerDown(const PointerEvent& event) override { PointerDown.RaiseGuarded("press", event); }
  void OnPointerUp(const PointerEvent& event) override { PointerUp.RaiseGuarded("release", event); }
  void OnDrag(const PointerEvent& event) override { PointerDrag.RaiseGuarded("drag", event); }

  RECORD()
};

}  // namespace Core
