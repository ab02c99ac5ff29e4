#include "items/bag/DropView.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(DropView)

void DropView::OnPointerEnter(const PointerEvent& event) {
  SetHighlighted(true);
  PositionSelected.Raise(Network::Shared::Configs::Items::Positions::DropPosition(), event.Finger);
}

void DropView::OnPointerExit(const PointerEvent& event) {
  SetHighlighted(false);
  // A finger that lifts exits too. If it is still over the area then, the area stays the target.
  bool isInside = event.Hit && event.Hit->GetTransform().IsIn(GetTransform());
  if (!isInside) PositionLeft.Raise(event.Finger);
}

}  // namespace Features::Items::Views
