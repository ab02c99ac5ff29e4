#pragma once
#include "rendering/postprocessing/Effect.h"
#include "rendering/postprocessing/PostprocessingSettings.h"

namespace Rendering {

/// Blur filters. Each returns a texture of the source's size and leaves the source unchanged. With zero iterations it
/// returns the source itself.
class Blurs {
public:
  RenderTexturePtr Apply(BlurType type, const RenderTexturePtr& source, int iterations);
  /// Each iteration samples a little farther out.
  RenderTexturePtr ApplyKawaseBlur(RenderTexturePtr image, int iterations);
  /// Halves the resolution in each iteration, then upsamples again: a wide blur at low cost.
  RenderTexturePtr ApplyDualFilterBlur(RenderTexturePtr image, int iterations);
  /// Uses 7 taps if `kernelSize` is 1, otherwise 35.
  RenderTexturePtr ApplyGaussianBlur(const RenderTexturePtr& source, int kernelSize, float downsampleFactor);

private:
  Effect _kawase{"KawaseBlur"};
  Effect _dualFilter{"DualFilter"};
  Effect _gaussian{"GaussianBlur"};
};

}  // namespace Rendering
