#pragma once
#include "engine/base/Record.h"
#include "engine/render/LightProbe.h"

namespace Rendering {

/// The light that arrives at one place, as a file holds it: see LightProbe for the order of the 27 numbers.
struct SHSerialized {
  std::vector<float> Values;
  RECORD(Values)
};

/// The light in which windows show heroes and mercenaries, whatever the light of the scene. It is the settings asset
/// "Configs/PreviewSH".
struct PreviewSH {
  std::vector<SHSerialized> SHs;
  RECORD(SHs)

  /// The form in which renderers take them: Renderer::CustomProbes. Everybody in this light can share one.
  std::shared_ptr<const std::vector<LightProbe>> MakeProbes() const;
};

}  // namespace Rendering
