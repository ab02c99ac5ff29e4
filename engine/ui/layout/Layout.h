#pragma once
#include "engine/ui/RectTransform.h"

namespace Engine {

/// The room that an element wants along one axis.
struct LayoutSize {
  float Min = 0;
  float Preferred = 0;
};

/// Computes the positions and sizes that layout groups and content fitters give. That happens once a frame, before it
/// is drawn, where something that a layout depends on has changed.
class Layout {
public:
  /// Lays out everything at and below an element now: its sizes and positions can be read in the next statement.
  static void RebuildNow(RectTransform& element);

  /// What an element wants: as its LayoutElement says, else its own layout or text, else the size that it has. An axis
  /// is 0 for x and 1 for y; the height is for the width that the element has now.
  static LayoutSize Measure(RectTransform& element, int axis);

  /// Updates all canvases, as each frame does.
  static void Update();

  /// How many layouts have been computed since the program started.
  static uint64_t Count();

private:
  static void UpdateBelow(RectTransform& element, bool isPlaced, bool always);
};

}  // namespace Engine
