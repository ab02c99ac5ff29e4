#pragma once
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::Debug {

/// Relays the drags on its element as events, from the first drag that begins there. No template of the game uses it:
/// SlidingPanel reads the pointer itself.
class DebugWidgetHandle : public Component, public DragHandler {
public:
  Event<PointerEvent> BeginDrag;
  Event<PointerEvent> Drag;
  Event<PointerEvent> EndDrag;

  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  RECORD()

private:
  bool _dragStarted = false;
};

}  // namespace Features::Debug
