#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Sample {

/// A stick for the thumb: its knob follows the finger, no further than the ring, and goes back when it is let go.
class SampleStick : public Engine::Component, public Engine::PressHandler, public Engine::DragHandler {
public:
  void OnPointerDown(const Engine::PointerEvent& event) override { Follow(event.Position); }
  void OnDrag(const Engine::PointerEvent& event) override { Follow(event.Position); }
  void OnPointerUp(const Engine::PointerEvent&) override { _knob->SetAnchoredPosition({0, 0}); }

  RECORD(_knob)

private:
  void Follow(Engine::Vector2 finger);

  Engine::Handle<Engine::RectTransform> _knob;
};

}  // namespace Sample
