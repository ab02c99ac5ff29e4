#include "rendering/environment/StaticBatchingController.h"

#include "engine/render/StaticMeshes.h"
#include "engine/scene/PartField.h"
#include "rendering/environment/PrefabLightMapHolder.h"

namespace Rendering {

DESCRIBE(StaticBatchingController::Chunk)
DESCRIBE(StaticBatchingController)

void StaticBatchingController::Created() {
  // Holders may be created after this component, and a renderer that is merged before would lose its lightmap.
  for (PrefabLightMapHolder* holder : GetObject().FindAllInChildren<PrefabLightMapHolder>()) holder->Apply();
  for (const Chunk& chunk : _chunks) {
    std::vector<MeshRenderer*> renderers;
    for (const Handle<MeshRenderer>& renderer : chunk.Renderers)
      if (renderer) renderers.push_back(renderer.Get());
    MergeMeshes(GetObject(), renderers);
  }
}

}  // namespace Rendering
