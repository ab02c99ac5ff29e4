/*
 * Blends baked probes into the ambient light at a point. `PlaceProbes` sorts probe indices into a
 * grid, and `At` searches only the cells around the point. The indices refer to both `Probes` and
 * `_probePositions`, so these must keep equal lengths.
 */
#include "engine/render/SceneLight.h"

#include "engine/base/Describe.h"
#include "engine/render/ActiveComponents.h"
#include "engine/render/Graphics.h"

namespace Engine {

DESCRIBE(SceneLight)

namespace {

constexpr float ProbeRange = 10;

// Rounds down rather than towards zero, so that cells are equally wide on both sides of the
// origin: x = -3 gives cell -1, not 0.
std::pair<int, int> CellOf(Vector3 point) {
  return {static_cast<int>(std::floor(point.x / ProbeRange)), static_cast<int>(std::floor(point.z / ProbeRange))};
}

}  // namespace

LightProbe SceneLight::AmbientProbe() const {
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
    Vector3 offset = _probePositions[probe] - point;
    float distanceSquared = glm::dot(offset, offset), fade = 1 - distanceSquared / (ProbeRange * ProbeRange);
    // Black probes count as unwritten and must not darken the blend.
    if (fade <= 0 || Probes[probe].IsBlack()) return;
    // At distance 0 the weight is 1 / 0.01 = 100. At 5 metres `fade` is 0.75 and the weight about
    // 0.0009.
    float weight = fade * fade / (0.01f + distanceSquared * distanceSquared);  // favours the nearest probes
    light.Add(Probes[probe], weight);
    sum += weight;
  };
  if (Graphics::Globals().GetSwitch(probesEnabled)) {
    auto [column, row] = CellOf(point);
    // Cells are as wide as the probe range, so this cell and its eight neighbours contain every
    // probe in range.
    for (int x = column - 1; x <= column + 1; x++)
      for (int z = row - 1; z <= row + 1; z++)
        if (auto cell = _probesByCell.find({x, z}); cell != _probesByCell.end())
          std::ranges::for_each(cell->second, add);
  }
  // No probe contributed: the switch is off, or those in range are black or absent.
  if (sum == 0) return AmbientProbe();
  for (float& value : light.Values) value /= sum;
  return light;
}

void SceneLight::PlaceProbes(std::vector<Vector3> positions) {
  _probePositions = std::move(positions);
  Probes.assign(_probePositions.size(), {});
  _probesByCell.clear();
  for (size_t i = 0; i < _probePositions.size(); i++) _probesByCell[CellOf(_probePositions[i])].push_back(i);
}

SceneLight* SceneLight::Current() {
  auto& all = ActiveComponents<SceneLight>::All();
  return all.empty() ? nullptr : all.front();
}

void SceneLight::Enabled() { ActiveComponents<SceneLight>::Add(*this); }
void SceneLight::Disabled() { ActiveComponents<SceneLight>::Remove(*this); }

}  // namespace Engine
