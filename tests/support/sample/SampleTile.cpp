/*
 * Moves a tile between slots by changing its parent. While it is dragged it hangs from the canvas
 * and lets pointers through; when dropped it goes into a free slot or back to the one it came
 * from.
 */
#include "sample/SampleTile.h"

#include "engine/base/Describe.h"
#include "engine/ui/Canvas.h"

using namespace Engine;

namespace Sample {

DESCRIBE(SampleTile)
DESCRIBE(SampleSlot)

void SampleTile::OnBeginDrag(const PointerEvent& event) {
  _slot = GetTransform().Parent();
  // Keeps the tile from jumping to the finger. A tile at (100, 100) pressed at (90, 95) has a grip
  // of (10, 5), so a finger at (200, 200) puts it at (210, 205).
  _grip = Vector2(GetTransform().Position()) - event.PressPosition;
  GetTransform().SetParent(&Canvas::Of(GetObject())->GetTransform());
  // Hit tests must reach the slot below.
  GetObject().Get<Image>().CatchesPointers = false;
}

void SampleTile::OnDrag(const PointerEvent& event) { GetTransform().SetPosition(Vector3(event.Position + _grip, 0)); }

void SampleTile::OnEndDrag(const PointerEvent& event) {
  auto* slot = event.Hit && !event.IsCancelled ? event.Hit->FindInParents<SampleSlot>() : nullptr;
  // The tile itself still hangs from the canvas here, so its old slot counts as free when it is
  // dropped there again. No slot, a taken one or a cancelled drag sends it back.
  bool isFree = slot && slot->GetTransform().Children().empty();
  GetTransform().SetParent(isFree ? &slot->GetTransform() : _slot.Get());
  RectTransform::Of(GetObject()).SetAnchoredPosition({0, 0});
  GetObject().Get<Image>().CatchesPointers = true;
}

}  // namespace Sample
