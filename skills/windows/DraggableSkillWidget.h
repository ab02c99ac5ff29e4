#pragma once
#include "engine/base/Event.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::Player::Skills::Views {

/// Base class of widgets that a skill can be dragged from.
class DraggableSkillWidget : public Component, public PressHandler, public DragHandler {
public:
  Event<> DragStart;
  /// The finger has left the screen, also when there was no drag.
  Event<PointerEvent> DragEnd;

  void OnPointerDown(const PointerEvent&) override {}
  void OnPointerUp(const PointerEvent& event) override { DragEnd.RaiseGuarded("end of a drag", event); }
  void OnBeginDrag(const PointerEvent&) override { DragStart.RaiseGuarded("start of a drag"); }
  void OnDrag(const PointerEvent&) override {}
};

}  // namespace Features::Player::Skills::Views
