#pragma once
#include "engine/render/RenderPass.h"
#include "rendering/postprocessing/Effect.h"
#include "rendering/postprocessing/PostprocessingSettings.h"

namespace Rendering {

/// Darkens corners and what lies close below things, after the solid things are drawn. The settings hold from the
/// moment in which it is switched on.
class AmbientOcclusion : public RenderPass {
public:
  void SetEnabled(bool isEnabled, const PostprocessingSettings& settings);

  bool Prepare(Camera&) override { return _isEnabled && _effect.IsAvailable(); }
  void Draw(Camera& camera, const RenderTexturePtr& source, const RenderTexturePtr& target) override;

private:
  Effect _effect{"SSAO"};
  bool _isEnabled = false;
};

/// For shaders that read the depth of a picture: one over the distance is depth times the first number plus the second.
Vector4 EyeDepth(const Camera& camera);

}  // namespace Rendering
