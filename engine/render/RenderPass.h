#pragma once
#include "engine/render/RenderTexture.h"

namespace Engine {

class Camera;

/// A step in rendering a camera, usually a full-screen triangle with a material (`Graphics::Blit`).
class RenderPass {
public:
  virtual ~RenderPass() = default;

  /// Called before the camera renders, so that the pass can configure it; the passes of `Chain` are prepared first.
  /// Return false to skip the pass in this frame.
  virtual bool Prepare([[maybe_unused]] Camera& camera) { return true; }

  /// In `AfterOpaque` and `AfterTransparent`, source and target are the same texture. In `Chain` each pass hands a
  /// linear image to the next; the last one writes sRGB to the final target, at its full resolution.
  virtual void Draw(Camera& camera, const std::shared_ptr<RenderTexture>& source,
                    const std::shared_ptr<RenderTexture>& target) = 0;
};

/// Passes in execution order. Not owning: remove a pass before destroying it.
using RenderPasses = std::vector<RenderPass*>;

}  // namespace Engine
