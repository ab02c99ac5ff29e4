#pragma once
#include "engine/ui/Canvas.h"

namespace Core {

/// Makes the canvas that a feature's widgets lie on.
class CanvasBuilder {
public:
  static Canvas& BuildDefaultCanvas(int sortingOrder);
};

}  // namespace Core
