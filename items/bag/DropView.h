#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/pointer/PointerEvent.h"
#include "items/drag/IDragSubController.h"

namespace Features::Items::Views {

/// The drop area: an item released here lands at the hero's feet. Dragging across it drops nothing.
class DropView : public Component, public DragNDrop::IDragSubController, public HoverHandler {
public:
  void Setup(const std::string& name) { _name->Text = name; }

  void OnPointerEnter(const PointerEvent& event) override;
  void OnPointerExit(const PointerEvent& event) override;

  void OnDragStart(Vector2Int, Vector2Int) override { SetHighlighted(false); }
  void OnPositionRefused() override { SetHighlighted(false); }
  /// The area has its own highlight, so the drag highlight gets size zero.
  Vector3 GetHighlightPosition(const DragNDrop::InventoryPosition&, const DragNDrop::ItemInstance&) const override {
    return GetTransform().Position();
  }
  Vector2 GetHighlightDeltaSize(const DragNDrop::InventoryPosition&, const DragNDrop::ItemInstance&) const override {
    return Vector2(0);
  }

  RECORD(_name, _dropWidgetHighlight)

private:
  void SetHighlighted(bool isHighlighted) { _dropWidgetHighlight->GetObject().SetActive(isHighlighted); }

  Handle<TextLabel> _name;
  Handle<Image> _dropWidgetHighlight;
};

}  // namespace Features::Items::Views
