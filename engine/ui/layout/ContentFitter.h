#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Makes an element as large as its own text or layout prefers.
class ContentFitter : public Component {
public:
  bool Width = false;
  bool Height = true;

  RECORD(Width, Height)
};

}  // namespace Engine
