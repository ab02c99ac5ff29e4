#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Specifies how much room an element takes in its parent's layout. A negative number means unspecified: the size then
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
