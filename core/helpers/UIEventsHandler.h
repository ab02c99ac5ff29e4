#pragma once
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Core {

/// Tells others of presses and drags on its element.
class UIEventsHandler : public Component, public PressHandler, public DragHandler {
public:
  Event<PointerEvent> PointerDown;
  Event<PointerEvent> PointerUp;
  Event<PointerEvent> PointerDrag;

  void OnPointerDown(const PointerEvent& event) override { PointerDown.Raise(event); }
  void OnPointerUp(const PointerEvent& event) override { PointerUp.Raise(event); }
  void OnDrag(const PointerEvent& event) override { PointerDrag.Raise(event); }

  RECORD()
};

}  // namespace Core
