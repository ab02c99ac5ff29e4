/*
 * Passes drag callbacks on as events, dropping moves and ends that arrive before the first begin;
 * the flag stays set from then on.
 */
#include "debug/panel/DebugWidgetHandle.h"

#include "engine/base/Describe.h"

namespace Features::Debug {

DESCRIBE(DebugWidgetHandle)

void DebugWidgetHandle::OnBeginDrag(const PointerEvent& event) {
  _dragStarted = true;
  BeginDrag.Raise(event);
}

void DebugWidgetHandle::OnDrag(const PointerEvent& event) {
  if (_dragStarted) Drag.Raise(event);
}

void DebugWidgetHandle::OnEndDrag(const PointerEvent& event) {
  if (_dragStarted) EndDrag.Raise(event);
}

}  // namespace Features::Debug
