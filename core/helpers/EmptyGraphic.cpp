/*
 * Supplies the engine's description of the graphic that draws nothing.
 */
#include "core/helpers/EmptyGraphic.h"

#include "engine/base/Describe.h"

namespace Core {

DESCRIBE(EmptyGraphic)

}  // namespace Core
