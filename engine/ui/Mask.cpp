/*
 * Only invokes DESCRIBE for Mask, which has no fields: CanvasMesh clips wherever an active one is
 * present.
 */
#include "engine/ui/Mask.h"

#include "engine/base/Describe.h"

namespace Engine {

DESCRIBE(Mask)

}  // namespace Engine
