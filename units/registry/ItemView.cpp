#include "units/registry/ItemView.h"

#include "engine/scene/PartField.h"

namespace Features::Items::Views {

DESCRIBE(ItemView)
DESCRIBE(BowView)
DESCRIBE(ArmorView)

}  // namespace Features::Items::Views
