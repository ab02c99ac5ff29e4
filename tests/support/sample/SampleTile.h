#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Sample {

/// A tile that can be dragged from one slot to another.
class SampleTile : public Engine::Component, public Engine::DragHandler {
public:
  void OnBeginDrag(const Engine::PointerEvent& event) override;
  void OnDrag(const Engine::PointerEvent& event) override;
  void OnEndDrag(const Engine::PointerEvent& event) override;

  RECORD()

private:
  Engine::Handle<Engine::Transform> _slot;
  Engine::Vector2 _grip{0};
};

/// A place for one tile.
class SampleSlot : public Engine::Component {
public:
  RECORD()
};

}  // namespace Sample
