#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Features::UI {

/// A fan of three triangles: solid at the pivot, fading out towards four points of its rim.
class UIMesh : public Graphic {
public:
  // Shares of the element's size, from the pivot; depth does not count.
  Vector3 Pos1{0}, Pos2{0}, Pos3{0}, Pos4{0};

  RECORD(Tint, CatchesPointers, _material, Pos1, Pos2, Pos3, Pos4)

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;
};

}  // namespace Features::UI
