#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Clips the element's descendants to its rectangle, for drawing and for pointers.
class Mask : public Component {
public:
  RECORD()
};

}  // namespace Engine
