#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Fades an element with everything below it, and decides whether the pointer reaches it. Groups inside of groups
/// combine: alphas multiply, and a flag that is off in any of them is off.
class CanvasGroup : public Component {
public:
  float Alpha = 1;
  /// Off: the controls below are shown as disabled and take no pointer. What lies behind is still covered.
  bool Interactable = true;
  /// Off: pointers pass through to what lies behind.
  bool BlocksPointers = true;

  RECORD(Alpha, Interactable, BlocksPointers)
};

}  // namespace Engine
