#pragma once
#include "engine/base/Color.h"
#include "rendering/postprocessing/Effect.h"

namespace Rendering {

/// Draws a soft outline around the opaque pixels of an image.
/// No scene of the game uses it.
class SmoothOutlineEffect {
public:
  void Process(const RenderTexturePtr& source, const RenderTexturePtr& destination, int blurSize, const Color& color);

private:
  Material _outlineMaterial{"RPG/Postprocessing/OutlineSmooth"};
};

}  // namespace Rendering
