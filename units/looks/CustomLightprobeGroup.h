#pragma once
#include "engine/render/Renderer.h"
#include "units/looks/PreviewSH.h"

namespace Rendering {

/// Notes the light that falls on its places in a scene, so that things can stand in it elsewhere. What it holds has the
/// form of "Configs/PreviewSH". No scene uses it.
class CustomLightprobeGroup : public Component {
public:
  std::vector<Vector3> ProbePositions;  // seen from its object
  PreviewSH Captured;

  void Save();

  RECORD(ProbePositions, Captured)
};

/// Shows a thing in the light that a group has noted.
/// No scene or template of the game uses it.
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
