#pragma once
#include "engine/render/Camera.h"

namespace Features::Mercenaries {

/// Where a figure of a window stands, and the camera that looks at it. It is switched off while nobody is there.
struct PreviewStage {
  Handle<Engine::Camera> Camera;
  Handle<Transform> Root;
  RECORD(Camera, Root)

  /// Puts a figure onto the stage, or none.
  void Show(Component* figure) const;
};

/// The stages of a scene that a window looks into. In the formation the hero's comes first, then one for each place.
class PreviewStages : public Component {
public:
  const std::vector<PreviewStage>& Stages() const { return _stages; }

  RECORD(_stages)

private:
  std::vector<PreviewStage> _stages;
};

}  // namespace Features::Mercenaries
