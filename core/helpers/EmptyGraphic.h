#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Core {

/// Draws nothing but still catches pointers: an invisible touch area.
class EmptyGraphic : public Graphic {
public:
  RECORD(CatchesPointers)

protected:
  void Build(VertexBuilder&, const Rect&) override {}
};

}  // namespace Core
