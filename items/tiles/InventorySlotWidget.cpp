/*
 * Converts a slot's box on the screen to canvas units: 120 pixels at a scale factor of 1.5 give
 * 80.
 */
#include "items/tiles/InventorySlotWidget.h"

#include "engine/scene/PartField.h"
#include "engine/ui/Canvas.h"

namespace Features::Items::Views {

DESCRIBE(InventorySlotWidget)

Vector2 InventorySlotWidget::ShownSize() { return RectTransform().BoxOnScreen().Size / Canvas::ScaleFactor(); }

}  // namespace Features::Items::Views
