#pragma once
#include "engine/ui/Alignment.h"
#include "engine/ui/layout/Fingerprint.h"
#include "engine/ui/layout/Layout.h"

namespace Engine {

struct Margins {
  float Left = 0, Right = 0, Top = 0, Bottom = 0;
  RECORD(Left, Right, Top, Bottom)
};

/// Places the active children of an element and measures how much room they need. See Layout for when that happens.
class LayoutGroup : public Component {
public:
  Margins Padding;
  /// Where the children lie when there is room to spare.
  Alignment Align = Alignment::TopLeft;

  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }

  /// The size that holds all children; the height is for the width that the element has now.
  Vector2 PreferredSize() { return {MeasureWithPadding(0).Preferred, MeasureWithPadding(1).Preferred}; }
  LayoutSize MeasureWithPadding(int axis);

  /// Whether a child takes part: it is active and its LayoutElement is not Ignored.
  static bool Places(RectTransform& child);
  /// The children that take part.
  std::span<RectTransform* const> Members();

  /// Places the children along an axis.
  virtual void Arrange(int axis) = 0;
  /// Adds the settings that the positions depend on.
  virtual void AddLayoutInputs(Fingerprint& inputs) const;

protected:
  /// The room for the children along an axis, without the padding.
  virtual LayoutSize Measure(int axis) = 0;

  /// The length between the paddings.
  float InnerLength(int axis);
  /// Puts a child at a distance from the left or upper padding and gives it a length.
  void Put(RectTransform& child, int axis, float offset, float length);

private:
  std::vector<RectTransform*> _members;
};

}  // namespace Engine
