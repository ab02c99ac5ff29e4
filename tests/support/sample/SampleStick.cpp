/*
 * Moves the knob to the finger, measured in the ring's own coordinates.
 */
#include "sample/SampleStick.h"

#include "engine/scene/PartField.h"

using namespace Engine;

namespace Sample {

DESCRIBE(SampleStick)

void SampleStick::Follow(Vector2 finger) {
  RectTransform& ring = RectTransform::Of(GetObject());
  Vector2 way = ring.ScreenToLocal(finger);
  float reach = ring.Size().x / 2;
  // With a ring 100 wide, a finger at (80, 0) puts the knob at (50, 0). A way of zero length is
  // never longer than the reach, so it isn't normalized.
  if (glm::length(way) > reach) way = Normalize(way) * reach;
  _knob->SetAnchoredPosition(way);
}

}  // namespace Sample
