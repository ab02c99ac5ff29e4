/*
 * Builds the box around a band's points, each padded by Look.Width, or an empty box at the object
 * without points.
 */
#include "engine/render/particles/LineRenderer.h"

#include "engine/render/MaterialField.h"

namespace Engine {

DESCRIBE(LineRenderer)

Bounds LineRenderer::WorldBounds() const {
  if (Points.empty()) return {GetTransform().Position(), Vector3(0)};
  Bounds box{Points.front(), Vector3(0)};
  for (Vector3 point : Points) box = box.Joined({point, Vector3(Look.Width)});
  return box;
}

}  // namespace Engine
