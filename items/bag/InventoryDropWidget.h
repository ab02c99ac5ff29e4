#pragma once
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::Items::Views {

/// Raises an event when a pointer enters its element. No scene uses it: the bag's drop area is a DropView.
class InventoryDropWidget : public Component, public HoverHandler {
public:
  Event<> DropPointerEnter;

  void OnPointerEnter(const PointerEvent&) override { DropPointerEnter.RaiseGuarded("finger over a drop widget"); }

  RECORD()
};

}  // namespace Features::Items::Views
