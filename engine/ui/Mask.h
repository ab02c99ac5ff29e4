#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Cuts off what reaches beyond the element's rectangle, for the eye and for pointers.
class Mask : public Component {
public:
  RECORD()
};

}  // namespace Engine
