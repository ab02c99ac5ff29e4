#include "items/drag/SlotHighlight.h"

#include "engine/scene/PartField.h"

namespace Features::Items::DragNDrop {

DESCRIBE(SlotHighlight)

}  // namespace Features::Items::DragNDrop
