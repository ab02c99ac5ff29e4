#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Core {

/// Shows nothing and catches pointers all the same: an invisible place to touch.
class EmptyGraphic : public Graphic {
public:
  RECORD(CatchesPointers)

protected:
  void Build(VertexBuilder&, const Rect&) override {}
};

}  // namespace Core
