/*
 * Draws one part of a texture over the whole rectangle and notes both, so that HasChanged can
 * compare them.
 */
#include "engine/ui/graphics/RawImage.h"

#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(RawImage)

void RawImage::Build(VertexBuilder& triangles, const Rect& area) {
  _shown = {Picture, Part};
  triangles.SetPicture(Picture);
  triangles.AddRect(area, Part, Tint);
}

}  // namespace Engine
