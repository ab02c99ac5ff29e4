#pragma once
#include "engine/ui/layout/LayoutGroup.h"

namespace Engine {

enum class GridDirection { Rows, Columns };

/// Places the children in cells of one size.
class GridLayout : public LayoutGroup {
public:
  Vector2 CellSize{100};
  Vector2 Spacing{0};
  /// Which fill up first, from the upper left corner on.
  GridDirection Direction = GridDirection::Rows;
  /// How many columns there are; 0: as many as the width holds.
  int Columns = 0;

  void Arrange(int axis) override;
  void AddLayoutInputs(Fingerprint& inputs) const override;

  RECORD(Padding, Align, CellSize, Spacing, Direction, Columns)

protected:
  LayoutSize Measure(int axis) override;

private:
  float LengthOf(int cells, int axis) const;
  /// Columns and rows for so many children.
  Vector2Int CountCells(int members);
};

}  // namespace Engine
