#include "units/looks/CustomLightprobeGroup.h"

#include "engine/render/SceneLight.h"
#include "engine/scene/PartField.h"

namespace Rendering {

DESCRIBE(CustomLightprobeGroup)
DESCRIBE(CustomProvidedTest)

void CustomLightprobeGroup::Save() {
  Captured.SHs.clear();
  const SceneLight* scene = SceneLight::Current();
  if (!scene) return;
  for (Vector3 place : ProbePositions) {
    LightProbe light = scene->At(GetTransform().PointToWorld(place));
    Captured.SHs.push_back({{light.Values.begin(), light.Values.end()}});
  }
}

}  // namespace Rendering
