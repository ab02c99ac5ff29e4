#include "engine/render/SceneLight.h"

#include "engine/base/Describe.h"
#include "engine/render/ActiveComponents.h"
#include "engine/render/Graphics.h"

namespace Engine {

DESCRIBE(SceneLight)

namespace {

constexpr float ProbeReach = 10;

std::pair<int, int> SquareOf(Vector3 point) {
  return {static_cast<int>(std::floor(point.x / ProbeReach)), static_cast<int>(std::floor(point.z / ProbeReach))};
}

}  // namespace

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
  auto add = [&](size_t probe) {
    Vector3 way = _probePositions[probe] - point;
    float square = glm::dot(way, way), fade = 1 - square / (ProbeReach * ProbeReach);
    if (fade <= 0 || Probes[probe].IsBlack()) return;
    float share = fade * fade / (0.01f + square * square);  // the nearest count most
    light.Add(Probes[probe], share);
    sum += share;
  };
  if (Graphics::Globals().GetSwitch(probesEnabled)) {
    auto [column, row] = SquareOf(point);
    for (int x = column - 1; x <= column + 1; x++)
      for (int z = row - 1; z <= row + 1; z++)
        if (auto square = _probesBySquare.find({x, z}); square != _probesBySquare.end())
          std::ranges::for_each(square->second, add);
  }
  if (sum == 0) return Everywhere();
  for (float& value : light.Values) value /= sum;
  return light;
}

void SceneLight::PlaceProbes(std::vector<Vector3> places) {
  _probePositions = std::move(places);
  Probes.assign(_probePositions.size(), {});
  _probesBySquare.clear();
  for (size_t i = 0; i < _probePositions.size(); i++) _probesBySquare[SquareOf(_probePositions[i])].push_back(i);
}

SceneLight* SceneLight::Current() {
  auto& all = ActiveComponents<SceneLight>::All();
  return all.empty() ? nullptr : all.front();
}

void SceneLight::Enabled() { ActiveComponents<SceneLight>::Add(*this); }
void SceneLight::Disabled() { ActiveComponents<SceneLight>::Remove(*this); }

}  // namespace Engine
