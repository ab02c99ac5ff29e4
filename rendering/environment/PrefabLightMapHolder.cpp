/*
 * Writes a lightmap and its region into the values of each listed renderer and switches the baked
 * lights off. Repeating it sets the same values again.
 */
#include "rendering/environment/PrefabLightMapHolder.h"

#include "engine/base/Log.h"
#include "engine/scene/PartField.h"

namespace Rendering {

DESCRIBE(PrefabLightMapHolder::RendererLightmapData)
DESCRIBE(PrefabLightMapHolder)

void PrefabLightMapHolder::Apply() {
  static const PropertyId hasLightmap("LIGHTMAP"), lightmap("_Lightmap"), scaleOffset("_LightmapScaleOffset");
  for (const RendererLightmapData& data : RenderersLightmapData) {
    // An empty handle or a negative index means that there is nothing to apply, so neither is
    // logged. With two lightmaps, index 2 is the first to be reported below.
    if (!data.Renderer || data.LightmapIndex < 0) continue;
    if (data.LightmapIndex >= std::ssize(Lightmaps)) {
      Log::Error("{} has no lightmap {}", GetObject().Name(), data.LightmapIndex);
      continue;
    }
    MaterialValues& values = data.Renderer->Values;
    values.SetSwitch(hasLightmap, true);
    values.SetTexture(lightmap, Lightmaps[data.LightmapIndex]);
    values.SetVector(scaleOffset, data.LightmapScaleOffset);
  }
  for (const Handle<Light>& light : BakedLights)
    if (light) light->SetEnabled(false);
}

}  // namespace Rendering
