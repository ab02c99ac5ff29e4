#include "engine/render/SceneLight.h"

#include "engine/base/Describe.h"
#include "engine/render/ActiveComponents.h"
#include "engine/render/Graphics.h"

namespace Engine {

DESCRIBE(SceneLight)

LightProbe SceneLight::Everywhere() const {
  LightProbe light;
  light.AddAmbient(Ambient);
  light.AddDirectional(Up, Sky, 1);
  return light;
}

LightProbe SceneLight::At(Vector3 point) const {
  static const PropertyId probesEnabled("ENABLE_LIGHTPROBES");
  LightProbe light;
  float sum = 0;
  if (Graphics::Globals().GetSwitch(probesEnabled)) {
    // The nearest count most, and what is far beyond them hardly at all.
    for (size_t i = 0; i < std::min(Probes.size(), ProbePositions.size()); i++) {
      if (Probes[i].IsBlack()) continue;
      Vector3 way = ProbePositions[i] - point;
      float square = glm::dot(way, way), share = 1 / (0.01f + square * square);
      light.Add(Probes[i], share);
      sum += share;
    }
  }
  if (sum == 0) return Everywhere();
  for (float& value : light.Values) value /= sum;
  return light;
}

SceneLight* SceneLight::Current() {
  auto& all = ActiveComponents<SceneLight>::All();
  return all.empty() ? nullptr : all.front();
}

void SceneLight::Created() { Probes.resize(ProbePositions.size()); }
void SceneLight::Enabled() { ActiveComponents<SceneLight>::Add(*this); }
void SceneLight::Disabled() { ActiveComponents<SceneLight>::Remove(*this); }

}  // namespace Engine
