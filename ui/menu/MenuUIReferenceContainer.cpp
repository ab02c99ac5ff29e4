/*
 * Holds the DESCRIBE entry for the menu's parts.
 */
#include "ui/menu/MenuUIReferenceContainer.h"

#include "engine/scene/PartField.h"

namespace Features::Menu {

DESCRIBE(MenuUIReferenceContainer)

}  // namespace Features::Menu
