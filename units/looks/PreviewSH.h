#pragma once
#include "engine/base/Record.h"
#include "engine/render/LightProbe.h"

namespace Rendering {

/// The serialized spherical harmonics of one light probe: see LightProbe for the order of the 27 numbers.
struct SHSerialized {
  std::vector<float> Values;
  RECORD(Values)
};

/// The light in which windows show heroes and mercenaries, whatever the light of the scene. It is the settings asset
/// "Configs/PreviewSH".
struct PreviewSH {
  std::vector<SHSerialized> SHs;
  RECORD(SHs)

  /// Converts them for Renderer::CustomProbes. All renderers in this light can share the result.
  std::shared_ptr<const std::vector<LightProbe>> MakeProbes() const;
};

}  // namespace Rendering
