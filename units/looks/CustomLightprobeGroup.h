#pragma once
#include "engine/render/Renderer.h"
#include "units/looks/PreviewSH.h"

namespace Rendering {

/// Captures light probes at its positions in a scene, so that objects elsewhere can be lit by them. The result has the
/// format of "Configs/PreviewSH". No scene uses it.
class CustomLightprobeGroup : public Component {
public:
  std::vector<Vector3> ProbePositions;  // in local space
  PreviewSH Captured;

  void Save();

  RECORD(ProbePositions, Captured)
};

/// Lights an object with the probes that a group has captured. No scene or template of the game uses it.
class CustomProvidedTest : public Component {
public:
  RECORD(_customLightprobeGroup, _target)

protected:
  void Start() override { _target->CustomProbes = _customLightprobeGroup->Captured.MakeProbes(); }

private:
  Handle<CustomLightprobeGroup> _customLightprobeGroup;
  Handle<Renderer> _target;
};

}  // namespace Rendering
