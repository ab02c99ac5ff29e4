#include "engine/ui/layout/LayoutGroup.h"

#include "engine/scene/PartField.h"
#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/LayoutElement.h"

namespace Engine {

DESCRIBE(Margins)
DESCRIBE(LayoutElement)
DESCRIBE(ContentFitter)

LayoutSize LayoutGroup::MeasureWithPadding(int axis) {
  LayoutSize size = Measure(axis);
  float padding = axis == 0 ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;
  return {size.Min + padding, size.Preferred + padding};
}

bool LayoutGroup::Places(RectTransform& child) {
  LayoutElement* own = child.GetParts().LayoutElement;
  return child.GetObject().IsActive() && !(own && own->IsActive() && own->Ignored);
}

std::span<RectTransform* const> LayoutGroup::Members() {
  _members.clear();
  for (RectTransform* child : GetRect().Children())
    if (Places(*child)) _members.push_back(child);
  return _members;
}

void LayoutGroup::AddLayoutInputs(Fingerprint& inputs) const {
  for (float margin : {Padding.Left, Padding.Right, Padding.Top, Padding.Bottom}) inputs.Add(margin);
  inputs.Add(uint64_t(Align));
}

float LayoutGroup::InnerLength(int axis) {
  float padding = axis == 0 ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;
  return GetRect().Size()[axis] - padding;
}

void LayoutGroup::Put(RectTransform& child, int axis, float offset, float length) {
  Vector2 anchor = child.AnchorMin();
  Vector2 size = child.Size();
  Vector2 position = child.AnchoredPosition();
  Vector2 pivot = child.Pivot();
  size[axis] = length;
  anchor[axis] = axis == 0 ? 0 : 1;
  position[axis] =
      axis == 0 ? Padding.Left + offset + length * pivot.x : -Padding.Top - offset - length * (1 - pivot.y);

  Vector2 farAnchor = child.AnchorMax();
  farAnchor[axis] = anchor[axis];
  child.SetAnchors(anchor, farAnchor);
  child.SetSize(size);
  child.SetAnchoredPosition(position);
}

}  // namespace Engine
