#pragma once
#include "engine/render/RenderPass.h"
#include "rendering/postprocessing/Effect.h"
#include "rendering/postprocessing/PostprocessingSettings.h"

namespace Rendering {

/// Screen-space ambient occlusion, applied after the opaque geometry. The settings are read only when it is switched on
/// or off.
class AmbientOcclusion : public RenderPass {
public:
  void SetEnabled(bool isEnabled, const PostprocessingSettings& settings);

  bool Prepare(Camera&) override { return _isEnabled && _effect.IsAvailable(); }
  void Draw(Camera& camera, const RenderTexturePtr& source, const RenderTexturePtr& target) override;

private:
  Effect _effect{"SSAO"};
  bool _isEnabled = false;
};

/// Coefficients for linearizing the depth texture: 1 / distance = depth * x + y.
Vector4 EyeDepth(const Camera& camera);

}  // namespace Rendering
