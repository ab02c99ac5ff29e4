#include "items/bag/DropView.h"

#include "engine/input/Pointer.h"
#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(DropView)

void DropView::OnPointerEnter(const PointerEvent&) {
  SetHighlighted(true);
  PositionSelected.Raise(Network::Shared::Configs::Items::Positions::DropPosition());
}

void DropView::OnPointerExit(const PointerEvent&) {
  SetHighlighted(false);
  if (!Pointer::WentUp()) PositionLeft.Raise();  // who lets go here has dropped it here
}

}  // namespace Features::Items::Views
