/*
 * Sizes and places what lies in layout groups, and redoes a layout only when a hash of its inputs
 * has changed. Update walks down from the canvases; where a layout starts, UpdateBelow compares
 * the stored hash and calls Rebuild if it differs. Rebuild fits the element to its content if
 * asked to, then hands sizes down through the nested groups. RebuildNow takes the same path
 * without the comparison.
 */
#include "engine/ui/layout/Layout.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LayoutGroup.h"

namespace Engine {

namespace {

uint64_t& LayoutCount() {
  static uint64_t count = 0;
  return count;
}

LayoutGroup* ActiveGroup(RectTransform& element) {
  LayoutGroup* group = element.GetParts().LayoutGroup;
  return group && group->IsActive() ? group : nullptr;
}

ContentFitter* ActiveFitter(RectTransform& element) {
  ContentFitter* fitter = element.GetParts().Fitter;
  return fitter && fitter->IsActive() ? fitter : nullptr;
}

void AddInputs(RectTransform& element, bool isPlaced, Fingerprint& inputs) {
  const RectTransform::Parts& parts = element.GetParts();
  inputs.Add(reinterpret_cast<uintptr_t>(&element));
  if (parts.LayoutElement && parts.LayoutElement->IsActive()) {
    inputs.Add(parts.LayoutElement->MinSize);
    inputs.Add(parts.LayoutElement->PreferredSize);
  }
  if (parts.Graphic) parts.Graphic->AddLayoutInputs(inputs);
  LayoutGroup* group = ActiveGroup(element);
  // The size of an element that a layout has placed is an output, not an input, unless nothing else gives its preferred
  // size.
  if (!isPlaced || !group) inputs.Add(element.Size());
  if (!group) return;
  group->AddLayoutInputs(inputs);
  // A new child may have the address of an old one.
  inputs.Add(uint64_t(element.GetTransform().ChildrenRevision()));
  for (RectTransform* member : group->Members()) AddInputs(*member, true, inputs);
}

uint64_t FindInputs(RectTransform& element) {
  Fingerprint inputs;
  AddInputs(element, false, inputs);
  // A fitter takes effect on the element that starts a layout; Arrange does not look at those
  // further in.
  if (ContentFitter* fitter = ActiveFitter(element))
    inputs.Add(uint64_t(fitter->Width) << 1 | uint64_t(fitter->Height));
  return inputs.Value();
}

// Sizes go from the outside in, so an element has its own before it divides it up.
void Arrange(RectTransform& element, int axis) {
  LayoutGroup* group = ActiveGroup(element);
  if (!group) return;
  group->Arrange(axis);
  for (RectTransform* member : group->Members()) Arrange(*member, axis);
}

void Rebuild(RectTransform& element) {
  LayoutCount()++;
  // Finishes x throughout the nested groups before y, because the heights of wrapped text and of
  // grids with open columns follow from their widths.
  for (int axis : {0, 1}) {
    ContentFitter* fitter = ActiveFitter(element);
    if (fitter && (axis == 0 ? fitter->Width : fitter->Height)) {
      Vector2 size = element.Size();
      size[axis] = Layout::Measure(element, axis).Preferred;
      element.SetSize(size);
    }
    Arrange(element, axis);
  }
}

}  // namespace

// The content is measured first, then an active LayoutElement overrides it, where a negative
// length means unset. If the content needs at least 80, a preferred 50 lowers both sizes to 50,
// and a minimum of 60 then raises both to 60.
LayoutSize Layout::Measure(RectTransform& element, int axis) {
  const RectTransform::Parts& parts = element.GetParts();
  LayoutSize size;
  float text = parts.Graphic ? parts.Graphic->PreferredLength(axis) : -1;
  if (LayoutGroup* group = ActiveGroup(element)) {
    size = group->MeasureWithPadding(axis);
    size.Preferred = std::max(size.Preferred, text);
  } else if (text >= 0) {
    size.Preferred = text;
  } else {
    size.Min = size.Preferred = element.Size()[axis];
  }

  LayoutElement* own = parts.LayoutElement;
  if (!own || !own->IsActive()) return size;
  if (own->PreferredSize[axis] >= 0) size = {std::min(size.Min, own->PreferredSize[axis]), own->PreferredSize[axis]};
  if (own->MinSize[axis] >= 0) size.Min = own->MinSize[axis];
  size.Preferred = std::max(size.Preferred, size.Min);
  return size;
}

// An element that a group places is left to the rebuild of that group. Children come last, since
// layouts further in may depend on sizes that this one sets.
void Layout::UpdateBelow(RectTransform& element, bool isPlaced, bool always) {
  if (!element.GetObject().IsActive()) return;
  LayoutGroup* group = ActiveGroup(element);
  if (!isPlaced && (group || ActiveFitter(element))) {
    if (always || element._layoutInputs != FindInputs(element)) {
      Rebuild(element);
      // Hashed again because the rebuild may resize the element itself, which is an input; the
      // earlier hash would cause another rebuild at the next update.
      element._layoutInputs = FindInputs(element);
    }
  }
  for (RectTransform* child : element.Children()) UpdateBelow(*child, group && group->Places(*child), always);
}

void Layout::RebuildNow(RectTransform& element) { UpdateBelow(element, false, true); }

void Layout::Update() {
  for (Canvas* canvas : Canvas::All()) UpdateBelow(canvas->GetRect(), false, false);
}

uint64_t Layout::Count() { return LayoutCount(); }

}  // namespace Engine
