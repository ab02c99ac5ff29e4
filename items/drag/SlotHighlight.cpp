/*
 * Positions and sizes the highlight.
 */
#include "items/drag/SlotHighlight.h"

#include "engine/scene/PartField.h"

namespace Features::Items::DragNDrop {

DESCRIBE(SlotHighlight)

void SlotHighlight::Place(Vector3 position, Vector2 size) {
  GetTransform().SetPosition(position);
  RectTransform::Of(GetObject()).SetSize(size);
  // Only a size of (0, 0) hides the glow; one zero side does not.
  _glow->SetEnabled(size != Vector2(0));
}

}  // namespace Features::Items::DragNDrop
