#pragma once
#include "engine/ui/graphics/Image.h"

namespace Features::Items::DragNDrop {

/// Outlines the place where the dragged item would go; its colour shows whether the item is accepted there.
class SlotHighlight : public Component {
public:
  /// The position is on the screen, the size in canvas units. A size of zero hides the glow, which has a margin.
  void Place(Vector3 position, Vector2 size);
  /// The glow keeps its alpha.
  void SetColor(const Color& color) { _glow->Tint = color.WithAlpha(_glow->Tint.A); }
  const Color& GetColor() const { return _glow->Tint; }

  RECORD(_glow)

private:
  Handle<Image> _glow;
};

}  // namespace Features::Items::DragNDrop
