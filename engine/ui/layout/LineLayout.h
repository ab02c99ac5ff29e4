#pragma once
#include "engine/ui/layout/LayoutGroup.h"

namespace Engine {

/// Places the children one after the other. A child gets the length that it prefers, or less when there is no room.
class LineLayout : public LayoutGroup {
public:
  float Spacing = 0;
  /// Makes the children as wide as the line.
  bool Stretch = false;

  void Arrange(int axis) override;
  void AddLayoutInputs(Fingerprint& inputs) const override;

protected:
  explicit LineLayout(int axis) : _axis(axis) {}
  LayoutSize Measure(int axis) override;

private:
  void ArrangeAlong();

  int _axis;
};

/// Children from left to right.
class RowLayout : public LineLayout {
public:
  RowLayout() : LineLayout(0) {}
  RECORD(Padding, Align, Spacing, Stretch)
};

/// Children from top to bottom.
class ColumnLayout : public LineLayout {
public:
  ColumnLayout() : LineLayout(1) {}
  RECORD(Padding, Align, Spacing, Stretch)
};

}  // namespace Engine
