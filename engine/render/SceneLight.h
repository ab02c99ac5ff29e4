#pragma once
#include "engine/base/Record.h"
#include "engine/render/LightProbe.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The light of a scene that comes from nowhere in particular, and the light probes in which it can be painted anew
/// while the game runs. Of several scenes the one that was opened first counts.
class SceneLight : public Component {
public:
  /// From all around.
  Color Ambient{0.35f, 0.36f, 0.42f};
  /// On top of it, softly from above.
  Color Sky{0.5f, 0.52f, 0.6f};

  /// The light at the places of the probes. It counts while the global switch "ENABLE_LIGHTPROBES" is on; until
  /// something is written into them they are black.
  std::vector<LightProbe> Probes;
  const std::vector<Vector3>& ProbePositions() const { return _probePositions; }
  /// Puts new probes to these places in the world, one each.
  void PlaceProbes(std::vector<Vector3> positions);

  /// Ambient light and sky.
  LightProbe AmbientProbe() const;
  /// The light that a thing at this place stands in: the blend of the probes within ten metres, black ones left out.
  /// Without any it is that of everywhere.
  LightProbe At(Vector3 point) const;

  /// None when no scene brings one.
  static SceneLight* Current();

  RECORD(Ambient, Sky, _probePositions)

protected:
  void Created() override { PlaceProbes(_probePositions); }
  void Enabled() override;
  void Disabled() override;

private:
  std::vector<Vector3> _probePositions;
  std::map<std::pair<int, int>, std::vector<size_t>> _probesByCell;  // of ground
};

}  // namespace Engine
