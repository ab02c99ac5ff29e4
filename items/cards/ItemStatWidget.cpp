/*
 * Holds just the DESCRIBE line of ItemStatWidget, whose methods are inline.
 */
#include "items/cards/ItemStatWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Info {

DESCRIBE(ItemStatWidget)

}  // namespace Features::Items::Info
