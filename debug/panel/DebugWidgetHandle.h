#pragma once
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::Debug {

/// Takes the drags on a panel and tells others of them. So a finger that slides over the panel presses none of the
/// controls on it.
class DebugWidgetHandle : public Component, public DragHandler {
public:
  Event<PointerEvent> BeginDrag;
  Event<PointerEvent> Drag;
  Event<PointerEvent> EndDrag;

  void OnBeginDrag(const PointerEvent& event) override { BeginDrag.RaiseGuarded("begin of a drag", event); }
  void OnDrag(const PointerEvent& event) override { Drag.RaiseGuarded("drag", event); }
  void OnEndDrag(const PointerEvent& event) override { EndDrag.RaiseGuarded("end of a drag", event); }

  RECORD()
};

}  // namespace Features::Debug
