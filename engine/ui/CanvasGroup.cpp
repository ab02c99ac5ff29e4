/*
 * Only invokes DESCRIBE for CanvasGroup, whose fields are plain data that CanvasMesh::Collect
 * reads for fading.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/base/Describe.h"

namespace Engine {

DESCRIBE(CanvasGroup)

}  // namespace Engine
