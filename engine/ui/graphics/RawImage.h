#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

/// Shows a texture, or a part of it: a map that the program paints, or what a camera sees.
class RawImage : public Graphic {
public:
  Texture Picture;
  /// The part that is shown, in UV coordinates.
  Rect Part{{0, 0}, {1, 1}};

  RECORD(Tint, CatchesPointers, _material)

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;
  bool HasChanged() const override { return _shown != std::pair(Picture, Part); }

private:
  std::pair<Texture, Rect> _shown;
};

}  // namespace Engine
