#pragma once
#include "engine/render/Camera.h"

namespace Features::Mercenaries {

/// The anchor of a preview model and the camera that renders it. The camera is inactive while the stage is empty.
struct PreviewStage {
  Handle<Engine::Camera> Camera;
  Handle<Transform> Root;
  RECORD(Camera, Root)

  /// Destroys the model on the stage and puts this one there. Null leaves the stage empty.
  void Show(Component* figure) const;
};

/// The stages of a preview scene. In the formation the hero's comes first, then one for each slot.
class PreviewStages : public Component {
public:
  const std::vector<PreviewStage>& Stages() const { return _stages; }

  RECORD(_stages)

private:
  std::vector<PreviewStage> _stages;
};

}  // namespace Features::Mercenaries
