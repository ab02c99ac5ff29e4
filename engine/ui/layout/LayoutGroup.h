#pragma once
#include "engine/ui/Alignment.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

/// The room that an element wants in one direction.
struct LayoutSize {
  float Min = 0;
  float Preferred = 0;
  float Flexible = 0;
};

struct Margins {
  float Left = 0, Right = 0, Top = 0, Bottom = 0;
  RECORD(Left, Right, Top, Bottom)
};

/// Places the active children of an element and tells how much room they need.
///
/// Layouts are worked out once a frame, before it is drawn, where something that they depend on has changed. Whoever
/// needs the places at once calls `RebuildNow`.
class LayoutGroup : public Component {
public:
  Margins Padding;
  Alignment Align = Alignment::TopLeft;

  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }

  /// The room that this layout wants for its children; the height is for the width that the element has now.
  Vector2 PreferredSize();

  /// Works out everything at and below an element: sizes and places can be read in the next statement.
  static void RebuildNow(RectTransform& element);
  /// Has the layout that an element stands in worked out again before this frame is drawn.
  static void MarkForRebuild(RectTransform& element);

protected:
  /// The room for the children along an axis, 0 for x and 1 for y, without the padding. Heights are asked for when the
  /// widths are settled.
  virtual LayoutSize Measure(int axis) = 0;
  /// Places the children along an axis.
  virtual void Arrange(int axis) = 0;

  /// The children that take part: the active ones that do not ask to be left alone.
  std::vector<RectTransform*> Members();
  /// The length between the paddings.
  float InnerLength(int axis);
  /// Puts a child at a distance from the upper left corner within the paddings, and gives it a length.
  void Put(RectTransform& child, int axis, float offset, float length);

private:
  friend class LayoutPass;
  uint64_t _fingerprint = 0;
  bool _isMarked = false;
};

}  // namespace Engine
