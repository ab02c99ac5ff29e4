/*
 * Supplies the engine's description of the component that forwards presses and drags.
 */
#include "core/helpers/UIEventsHandler.h"

#include "engine/base/Describe.h"

namespace Core {

DESCRIBE(UIEventsHandler)

}  // namespace Core
