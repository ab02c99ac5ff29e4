#include "engine/ui/layout/LineLayout.h"

#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(RowLayout)
DESCRIBE(ColumnLayout)

void LineLayout::AddLayoutInputs(Fingerprint& inputs) const {
  LayoutGroup::AddLayoutInputs(inputs);
  inputs.Add(Spacing);
  inputs.Add(uint64_t(Stretch));
}

LayoutSize LineLayout::Measure(int axis) {
  LayoutSize sum;
  std::span<RectTransform* const> members = Members();
  for (RectTransform* member : members) {
    LayoutSize size = Layout::Measure(*member, axis);
    if (axis == _axis)
      sum = {sum.Min + size.Min, sum.Preferred + size.Preferred};
    else
      sum = {std::max(sum.Min, size.Min), std::max(sum.Preferred, size.Preferred)};
  }
  if (axis != _axis || members.empty()) return sum;
  float gaps = Spacing * static_cast<float>(members.size() - 1);
  return {sum.Min + gaps, sum.Preferred + gaps};
}

void LineLayout::Arrange(int axis) {
  if (axis == _axis) return ArrangeAlong();
  float room = InnerLength(axis);
  for (RectTransform* member : Members()) {
    LayoutSize size = Layout::Measure(*member, axis);
    float length = Stretch ? std::max(room, size.Min) : std::clamp(room, size.Min, size.Preferred);
    Put(*member, axis, (room - length) * ToShares(Align)[axis], length);
  }
}

void LineLayout::ArrangeAlong() {
  LayoutSize sum = Measure(_axis);
  std::span<RectTransform* const> members = Members();
  float room = InnerLength(_axis);
  // With too little room, each child gets the same fraction of the range from its minimum to its preferred length.
  float fill = sum.Preferred > sum.Min ? Clamp01((room - sum.Min) / (sum.Preferred - sum.Min)) : 1;

  float offset = (room - std::clamp(room, sum.Min, sum.Preferred)) * ToShares(Align)[_axis];
  for (RectTransform* member : members) {
    LayoutSize size = Layout::Measure(*member, _axis);
    float length = Lerp(size.Min, size.Preferred, fill);
    Put(*member, _axis, offset, length);
    offset += length + Spacing;
  }
}

}  // namespace Engine
