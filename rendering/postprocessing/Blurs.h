#pragma once
#include "rendering/postprocessing/Effect.h"
#include "rendering/postprocessing/PostprocessingSettings.h"

namespace Rendering {

/// The ways in which passes blur a picture. Each gives a picture of the same size and leaves the first one as it was;
/// without a round it gives that picture itself.
class Blurs {
public:
  RenderTexturePtr Apply(BlurType type, const RenderTexturePtr& source, int iterations);
  /// Blurs a little more in each round.
  RenderTexturePtr ApplyKawaseBlur(RenderTexturePtr image, int iterations);
  /// Halves the picture in each round and brings it back: it blurs far for little.
  RenderTexturePtr ApplyDualFilterBlur(RenderTexturePtr image, int iterations);
  /// Blurs evenly over 7 points with a kernel size of 1, otherwise over 35.
  RenderTexturePtr ApplyGaussianBlur(const RenderTexturePtr& source, int kernelSize, float downsampleFactor);

private:
  Effect _kawase{"KawaseBlur"};
  Effect _dualFilter{"DualFilter"};
  Effect _gaussian{"GaussianBlur"};
};

}  // namespace Rendering
