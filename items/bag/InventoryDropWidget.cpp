/*
 * Holds the DESCRIBE line of a widget whose behaviour is inline in its header.
 */
#include "items/bag/InventoryDropWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(InventoryDropWidget)

}  // namespace Features::Items::Views
