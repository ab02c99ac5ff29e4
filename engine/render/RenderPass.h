#pragma once
#include "engine/render/RenderTexture.h"

namespace Engine {

class Camera;

/// A step of a camera's picture, usually one full-screen triangle with a material (`Graphics::Blit`).
class RenderPass {
public:
  virtual ~RenderPass() = default;

  /// Comes before the camera draws, so that the pass can ask the camera for what it needs; those of its chain come
  /// first. A pass that answers no is left out of this picture.
  virtual bool Prepare([[maybe_unused]] Camera& camera) { return true; }

  /// In the camera's two hooks source and target are the same picture. In its chain each pass hands light on to the
  /// next, and the last one writes what is seen: the target then has the size of the screen and takes colours as they
  /// are written.
  virtual void Draw(Camera& camera, const std::shared_ptr<RenderTexture>& source,
                    const std::shared_ptr<RenderTexture>& target) = 0;
};

/// Passes in the order in which they draw. Whoever puts one in takes it out before it dies.
using RenderPasses = std::vector<RenderPass*>;

}  // namespace Engine
