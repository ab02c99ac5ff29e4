/*
 * Measures and fills a grid of equal cells. CountCells decides the columns and rows for both
 * Measure and Arrange. When the number of columns is left open it reads the current width, so the
 * height is right only once the width is set.
 */
#include "engine/ui/layout/GridLayout.h"

#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(GridLayout)

void GridLayout::AddLayoutInputs(Fingerprint& inputs) const {
  LayoutGroup::AddLayoutInputs(inputs);
  inputs.Add(CellSize);
  inputs.Add(Spacing);
  inputs.Add(uint64_t(Columns) << 1 | uint64_t(Direction));
}

float GridLayout::LengthOf(int cells, int axis) const {
  // Gaps lie only between cells: three cells of 100 with gaps of 10 take 320.
  return cells > 0 ? static_cast<float>(cells) * (CellSize[axis] + Spacing[axis]) - Spacing[axis] : 0;
}

Vector2Int GridLayout::CountCells(int members) {
  if (members == 0) return {0, 0};
  int columns = Columns;
  if (columns <= 0) {
    float step = CellSize.x + Spacing.x;
    // A tolerance for rounding: a width that was made for so many columns must hold them.
    columns = step > 0 ? static_cast<int>(std::min((InnerLength(0) + Spacing.x + 0.01f) / step, 1e6f)) : members;
  }
  columns = std::clamp(columns, 1, members);
  int rows = (members + columns - 1) / columns;
  // Filling by columns may need fewer of them: 5 members in 4 columns make 2 rows, and 2 to a
  // column take 3 columns.
  if (Direction == GridDirection::Columns) columns = (members + rows - 1) / rows;
  return {columns, rows};
}

LayoutSize GridLayout::Measure(int axis) {
  int members = static_cast<int>(Members().size());
  // The width is still open here, so the grid prefers a roughly square shape, 4 columns for 10
  // members, and accepts a single column as its minimum.
  if (axis == 0 && Columns <= 0 && members > 0) {
    int columns = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(members))));
    return {LengthOf(1, axis), LengthOf(columns, axis)};
  }
  float length = LengthOf(CountCells(members)[axis], axis);
  return {length, length};
}

void GridLayout::Arrange(int axis) {
  std::span<RectTransform* const> members = Members();
  Vector2Int cells = CountCells(static_cast<int>(members.size()));
  float start = (InnerLength(axis) - LengthOf(cells[axis], axis)) * ToShares(Align)[axis];
  for (int i = 0; i < static_cast<int>(members.size()); i++) {
    Vector2Int cell =
        Direction == GridDirection::Rows ? Vector2Int(i % cells.x, i / cells.x) : Vector2Int(i / cells.y, i % cells.y);
    Put(*members[static_cast<size_t>(i)], axis,
        start + static_cast<float>(cell[axis]) * (CellSize[axis] + Spacing[axis]), CellSize[axis]);
  }
}

}  // namespace Engine
