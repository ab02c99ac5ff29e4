#pragma once
#include "engine/render/Camera.h"
#include "rendering/postprocessing/AmbientOcclusion.h"
#include "rendering/postprocessing/Blurs.h"

namespace Rendering {

/// Post-processing for the camera on its object: ambient occlusion, chromatic aberration, depth of field, bloom, colour
/// grading, vignette, FXAA, upscaling and sharpening. Effects that need only their own pixel share one shader, since
/// every full-screen pass is expensive.
///
/// An effect runs if the scene's settings enable it and its `…Supported` flag is set.
class PostprocessingController : public Component, public RenderPass {
public:
  float RenderScale = 1;  // scene resolution as a fraction of the screen's
  Rendering::UpscaleAlgorithm UpscaleAlgorithm = Rendering::UpscaleAlgorithm::Lanczos;
  bool FXAASupported = true;
  bool SSAOSupported = true;
  bool BloomSupported = true;
  bool SharpFilterSupported = true;
  bool DepthOfFieldSupported = true;
  bool ChromaticAberrationSupported = true;

  /// This controller's copy of the scene's settings, which may be changed every frame.
  PostprocessingSettings& Settings() { return _runtimeSettings; }

  bool Prepare(Camera& camera) override;
  void Draw(Camera& camera, const RenderTexturePtr& source, const RenderTexturePtr& target) override;

  RECORD(_settings)

protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

private:
  /// One full-screen draw of the finishing chain.
  struct Pass {
    Effect* Shader;
    int Index;        // of the shader's pass
    Vector2Int Size;  // of its output; the last pass writes the target instead
  };

  bool FXAAEnabled() const { return _runtimeSettings.EnableFXAA && FXAASupported && _antialiasing.IsAvailable(); }
  bool BloomEnabled() const { return _runtimeSettings.EnableBloom && BloomSupported && _bloom.IsAvailable(); }
  bool SharpFilterEnabled() const {
    return _runtimeSettings.EnableSharpFilter && SharpFilterSupported && _sharpen.IsAvailable();
  }
  bool DepthOfFieldEnabled() const {
    return _runtimeSettings.EnableDepthOfField && DepthOfFieldSupported && _dof.IsAvailable();
  }

  RenderTexturePtr ApplyChromaticAberration(const RenderTexturePtr& source);
  RenderTexturePtr ApplyDoF(const Camera& camera, const RenderTexturePtr& source);
  /// The blurred bright parts of the image, or null if bloom is off.
  RenderTexturePtr MakeBloom(const RenderTexturePtr& source);
  void SetGrading(const RenderTexturePtr& bloom);
  void SetVignette();
  /// Lists grading, antialiasing, upscaling and sharpening in _passes, in as few passes as possible.
  void PlanPasses(Vector2Int sourceSize, Vector2Int targetSize, bool readsLinear);
  /// Runs the planned passes, from the linear image to the sRGB target.
  void Finish(RenderTexturePtr image, const RenderTexturePtr& target);

  const PostprocessingSettings* _settings = nullptr;
  PostprocessingSettings _runtimeSettings;
  Camera* _camera = nullptr;
  AmbientOcclusion _ambientOcclusion;
  Blurs _blurs;
  Effect _bloom{"Bloom"};
  Effect _grading{"ApplyLut2D"};
  Effect _catmullRomUpscaler{"CatmullRom"};
  Effect _lanczosUpscaler{"Lanczos-2"};
  Effect _sharpen{"AMDFidelityFXCAS"};
  Effect _antialiasing{"FXAA"};
  Effect _dof{"DepthOfField"};
  Effect _chromaticAberration{"ChromaticAberration"};
  std::vector<Pass> _passes;  // a member, so that no frame allocates
};

}  // namespace Rendering
