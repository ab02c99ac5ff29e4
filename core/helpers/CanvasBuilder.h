#pragma once
#include "engine/ui/Canvas.h"

namespace Core {

/// Creates the canvas for a feature's widgets.
class CanvasBuilder {
public:
  static Canvas& BuildDefaultCanvas(int sortingOrder);
};

}  // namespace Core
