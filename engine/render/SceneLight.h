#pragma once
#include "engine/base/Record.h"
#include "engine/render/LightProbe.h"
#include "engine/scene/Component.h"

namespace Engine {

/// A scene's ambient light and its light probes, which can be rebaked at run time. With several scenes open, the one
/// opened first applies.
class SceneLight : public Component {
public:
  /// Uniform from all directions.
  Color Ambient{0.35f, 0.36f, 0.42f};
  /// Soft light from above, added to `Ambient`.
  Color Sky{0.5f, 0.52f, 0.6f};

  /// One per probe position, black until written. Used while the global switch "ENABLE_LIGHTPROBES" is on.
  std::vector<LightProbe> Probes;
  const std::vector<Vector3>& ProbePositions() const { return _probePositions; }
  /// Replaces the probes with black ones at these world positions.
  void PlaceProbes(std::vector<Vector3> positions);

  /// `Ambient` plus `Sky`.
  LightProbe AmbientProbe() const;
  /// The ambient light at a position: a weighted blend of the non-black probes within ten metres, or `AmbientProbe` if
  /// there are none.
  LightProbe At(Vector3 point) const;

  /// Null if no open scene has one.
  static SceneLight* Current();

  RECORD(Ambient, Sky, _probePositions)

protected:
  void Created() override { PlaceProbes(_probePositions); }
  void Enabled() override;
  void Disabled() override;

private:
  std::vector<Vector3> _probePositions;
  std::map<std::pair<int, int>, std::vector<size_t>> _probesByCell;  // grid over x and z
};

}  // namespace Engine
