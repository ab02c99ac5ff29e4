#pragma once
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/ui/pointer/PointerEvent.h"
#include "engine/ui/RectTransform.h"

namespace Features::Items::Views {

/// One slot of an inventory view. Raises PointerEnter when a finger enters it, whether or not it drags an item.
class InventorySlotWidget : public Component, public HoverHandler {
public:
  /// With the finger's id.
  Event<int> PointerEnter;

  void OnPointerEnter(const PointerEvent& event) override {
    PointerEnter.RaiseGuarded("finger over a slot", event.Finger);
  }

  Engine::RectTransform& RectTransform() { return Engine::RectTransform::Of(GetObject()); }
  /// The size on the screen in units of the canvas: the belt is smaller while a window is open.
  Vector2 ShownSize();

  RECORD()
};

}  // namespace Features::Items::Views
