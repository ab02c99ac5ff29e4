/*
 * Compares the heights of the children in each late update, and touches the sibling order only
 * when it no longer matches.
 */
#include "mercenaries/formation/HeightSort.h"

#include "engine/scene/PartField.h"

namespace Features::Mercenaries {

DESCRIBE(HeightSort)

void HeightSort::Created() {
  for (Transform* child : GetTransform().Children()) _children.emplace_back(*child);
}

void HeightSort::LateUpdate() {
  // Destroyed children leave empty handles, which must go before any height is read.
  std::erase_if(_children, [](const Handle<Transform>& child) { return !child; });
  auto height = [](const Handle<Transform>& child) { return child->Position().y; };
  // The flag matters on the first pass: the list may happen to be sorted although the siblings
  // were never put in that order.
  if (_isArranged && std::ranges::is_sorted(_children, {}, height)) return;
  std::ranges::stable_sort(_children, {}, height);
  // Each call pushes the earlier ones back: heights 10, 20, 30 end up as siblings 30, 20, 10, so
  // the lowest is drawn last.
  for (const Handle<Transform>& child : _children) child->MoveFirst();
  _isArranged = true;
}

}  // namespace Features::Mercenaries
