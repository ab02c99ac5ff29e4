#include "rendering/environment/StaticBatchingController.h"

#include "engine/render/StaticMeshes.h"
#include "engine/scene/PartField.h"

namespace Rendering {

DESCRIBE(StaticBatchingController)

void StaticBatchingController::Created() { MergeMeshes(GetObject()); }

}  // namespace Rendering
