#pragma once
#include "engine/render/Camera.h"
#include "rendering/postprocessing/AmbientOcclusion.h"
#include "rendering/postprocessing/Blurs.h"

namespace Rendering {

/// Finishes the picture of the camera on its object: lens, glow, the colours of the scene, wounds, smooth edges, and
/// the way from a small picture to a large screen. Steps that need only their own point are reckoned together, since
/// every pass over the whole picture is dear.
///
/// An effect runs when both the art wants it, in the settings, and the device can afford it.
class PostprocessingController : public Component, public RenderPass {
public:
  float RenderScale = 1;  // share of the screen's size at which the scene is drawn
  Rendering::UpscaleAlgorithm UpscaleAlgorithm = Rendering::UpscaleAlgorithm::Lanczos;
  bool FXAASupported = true;
  bool SSAOSupported = true;
  bool BloomSupported = true;
  bool SharpFilterSupported = true;
  bool DepthOfFieldSupported = true;
  bool ChromaticAberrationSupported = true;

  /// Its own copy of the scene's settings, which may change from frame to frame.
  PostprocessingSettings& Settings() { return _own; }

  bool Prepare(Camera& camera) override;
  void Draw(Camera& camera, const Picture& source, const Picture& target) override;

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

  bool FXAAEnabled() const { return _own.EnableFXAA && FXAASupported && _antialiasing.IsThere(); }
  bool BloomEnabled() const { return _own.EnableBloom && BloomSupported && _bloom.IsThere(); }
  bool SharpFilterEnabled() const { return _own.EnableSharpFilter && SharpFilterSupported && _sharper.IsThere(); }
  bool DepthOfFieldEnabled() const { return _own.EnableDepthOfField && DepthOfFieldSupported && _dof.IsThere(); }

  Picture ApplyChromaticAberration(const Picture& source);
  Picture ApplyDoF(const Camera& camera, const Picture& source);
  /// What glows around bright things, to be added to the picture.
  Picture MakeBloom(const Picture& source);
  void SetGrading(const Picture& bloom);
  void SetVignette();
  /// Lists grading, antialiasing, upscaling and sharpening in _passes, in as few passes as possible.
  void PlanPasses(Vector2Int sourceSize, Vector2Int targetSize, bool readsLinear);
  /// From light to what is seen on the target.
  void Finish(Picture picture, const Picture& target);

  const PostprocessingSettings* _settings = nullptr;
  PostprocessingSettings _own;
  Camera* _camera = nullptr;
  AmbientOcclusion _ambientOcclusion;
  Blurs _blurs;
  Effect _bloom{"Bloom"};
  Effect _grading{"ApplyLut2D"};
  Effect _catmullRomUpscaler{"CatmullRom"};
  Effect _lanczosUpscaler{"Lanczos-2"};
  Effect _sharper{"AMDFidelityFXCAS"};
  Effect _antialiasing{"FXAA"};
  Effect _dof{"DepthOfField"};
  Effect _chromaticAberration{"ChromaticAberration"};
  std::vector<Pass> _passes;  // a member, so that no frame allocates
};

}  // namespace Rendering
