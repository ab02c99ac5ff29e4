#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Tells the layout that an element stands in how much room it takes. A negative number says nothing: the size then
/// comes from the element's text or from its own layout, or else its rectangle keeps the size that it has.
class LayoutElement : public Component {
public:
  Vector2 MinSize{-1};
  Vector2 PreferredSize{-1};
  /// Leaves the element where it is.
  bool Ignored = false;

  RECORD(MinSize, PreferredSize, Ignored)
};

}  // namespace Engine
