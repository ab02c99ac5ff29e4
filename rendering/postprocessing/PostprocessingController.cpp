/*
 * Turns a camera's rendered image into the final one. Created copies the settings and Enabled
 * enters the controller into the camera's chain; Prepare then sets what the camera must render,
 * and Draw does the work. Chromatic aberration, depth of field and bloom draw into textures of
 * their own, while the vignette and the mixing of the bloom are only values on the grading
 * material. Finish plans the remaining passes and runs them, so those values must be set before
 * it.
 */
#include "rendering/postprocessing/PostprocessingController.h"

#include "engine/scene/PartField.h"

namespace Rendering {

DESCRIBE(PostprocessingController)

namespace {

using Format = RenderTexture::Format;

/// The passes of the grading shader, which differ in how they sample the source.
enum GradingPass { Plain, WithFxaa, WithUpscale };

/// The resolution scale for a blur size: larger blurs run at a lower resolution.
float Downscale(float size) { return std::clamp(1 - size, 0.01f, 1.0f); }

}  // namespace

void PostprocessingController::Created() {
  _camera = &GetObject().Get<Camera>();
  // A copy, so that changes at run time leave the settings asset alone. Without an asset the
  // defaults stay.
  if (_settings) _runtimeSettings = *_settings;
}

void PostprocessingController::Enabled() {
  _camera->AfterOpaque.push_back(&_ambientOcclusion);
  _camera->Chain.push_back(this);
}

void PostprocessingController::Disabled() {
  std::erase(_camera->AfterOpaque, &_ambientOcclusion);
  std::erase(_camera->Chain, this);
  // Prepare sets these for the effects. Once the controller has left the chain, nothing here would
  // reset them.
  _camera->Hdr = _camera->DepthTexture = false;
  _camera->RenderScale = 1;
}

bool PostprocessingController::Prepare(Camera& camera) {
  // Bloom needs HDR, since its threshold may pick out values above 1, which an ordinary target
  // would clip.
  camera.Hdr = BloomEnabled();
  camera.DepthTexture = SSAOSupported || DepthOfFieldEnabled();
  camera.RenderScale = RenderScale;
  _ambientOcclusion.SetEnabled(_runtimeSettings.EnableSSAO && SSAOSupported, _runtimeSettings);
  // Every plan starts with a grading pass, so without that shader nothing could reach the target.
  return _grading.IsAvailable();
}

void PostprocessingController::Draw(Camera& camera, const RenderTexturePtr& source, const RenderTexturePtr& target) {
  // Bloom is made from the result of this line, so it follows the defocused image rather than the
  // sharp one.
  RenderTexturePtr image = ApplyDoF(camera, ApplyChromaticAberration(source));
  SetGrading(MakeBloom(image));
  SetVignette();
  Finish(image, target);
}

RenderTexturePtr PostprocessingController::ApplyChromaticAberration(const RenderTexturePtr& source) {
  static const PropertyId power("_Power"), amount("_ChromaticAberration");
  if (!_runtimeSettings.ChromaticAberration || !ChromaticAberrationSupported || !_chromaticAberration.IsAvailable())
    return source;
  _chromaticAberration.Values().SetFloat(power, _runtimeSettings.ChromaticAberrationPower);
  _chromaticAberration.Values().SetFloat(amount, _runtimeSettings.ChromaticAberrationAmount);
  return _chromaticAberration.Draw(source, SizeOf(source), source->ColorFormat());
}

RenderTexturePtr PostprocessingController::ApplyDoF(const Camera& camera, const RenderTexturePtr& source) {
  static const PropertyId debug("DOF_DEBUG"), eyeDepth("_EyeDepth"), targetDistance("_TargetDistance"),
      depthOfField("_DepthOfField"), softness("_Softness"), blurredTexture("_BlurredTex"), maskTexture("_MaskTex");
  if (!DepthOfFieldEnabled()) return source;
  MaterialValues& values = _dof.Values();
  values.SetSwitch(debug, _runtimeSettings.DepthOfFieldDebug);
  values.SetVector(eyeDepth, EyeDepth(camera));
  values.SetFloat(targetDistance, _runtimeSettings.DepthOfFieldTargetDistance);
  values.SetFloat(depthOfField, _runtimeSettings.DepthOfField);
  values.SetFloat(softness, _runtimeSettings.DepthOfFieldSoftness);
  // Pass 0 writes the reduced input for the blur. With a blur size of 0.5 the scale is 1 - 0.5, so
  // 1920 x 1080 becomes 960 x 540. Pass 1 below draws at full size again, with the source, this
  // texture and its blurred form as inputs.
  RenderTexturePtr mask = _dof.Draw(source, Scaled(SizeOf(source), Downscale(_runtimeSettings.DepthOfFieldBlurSize)),
                                    source->ColorFormat(), 0);
  RenderTexturePtr blurred =
      _blurs.Apply(_runtimeSettings.DepthOfFieldBlurType, mask, _runtimeSettings.DepthOfFieldKernelSize);
  values.SetTexture(blurredTexture, Texture(blurred));
  values.SetTexture(maskTexture, Texture(mask));
  RenderTexturePtr result = _dof.Draw(source, SizeOf(source), source->ColorFormat(), 1);
  // The material would otherwise go on referring to both temporaries after this draw.
  values.Remove(blurredTexture);
  values.Remove(maskTexture);
  return result;
}

RenderTexturePtr PostprocessingController::MakeBloom(const RenderTexturePtr& source) {
  static const PropertyId threshold("_Threshold");
  if (!BloomEnabled()) return nullptr;
  _bloom.Values().SetFloat(threshold, _runtimeSettings.BloomThreshold);
  RenderTexturePtr bright =
      _bloom.Draw(source, Scaled(SizeOf(source), Downscale(_runtimeSettings.BloomSize)), source->ColorFormat());
  return _blurs.Apply(_runtimeSettings.BloomBlurType, bright, _runtimeSettings.BloomKernelSize);
}

void PostprocessingController::SetGrading(const RenderTexturePtr& bloom) {
  static const PropertyId hasBloom("BLOOM"), bloomTexture("_BloomBlur"), exposure("_Exposure"), aces("ACES"),
      hasLut("LUT"), lut("_LUT");
  MaterialValues& values = _grading.Values();
  values.SetSwitch(hasBloom, bloom != nullptr);
  values.SetTexture(bloomTexture, Texture(bloom));
  values.SetFloat(exposure, _runtimeSettings.BloomExposure);
  values.SetSwitch(aces, _runtimeSettings.ACES);
  values.SetSwitch(hasLut, _runtimeSettings.Lut != nullptr);
  values.SetTexture(lut, _runtimeSettings.Lut);
}

void PostprocessingController::SetVignette() {
  static const PropertyId isOn("VIGNETTE"), color("_VignetteColor"), texture("_VignetteTex"), radius("_VignetteRadius"),
      textureFade("_TexFade");
  // One step of an 8-bit channel: anything fainter would hardly change the image.
  constexpr float visible = 1 / 255.0f;
  MaterialValues& values = _grading.Values();
  bool showsTexture = _runtimeSettings.VignetteTexture && _runtimeSettings.VignetteTextureFade >= visible;
  values.SetSwitch(isOn,
                   _runtimeSettings.EnableVignette && (showsTexture || _runtimeSettings.VignetteColor.A >= visible));
  values.SetColor(color, _runtimeSettings.VignetteColor);
  values.SetTexture(texture, _runtimeSettings.VignetteTexture);
  // Size 0 gives a radius of 0.7, 0.5 gives 0.45 and 1 gives 0.2, so a larger size means a smaller
  // radius.
  values.SetFloat(radius, 0.7f - 0.5f * Clamp01(_runtimeSettings.VignetteSize));
  values.SetFloat(textureFade, _runtimeSettings.VignetteTextureFade);
}

void PostprocessingController::PlanPasses(Vector2Int sourceSize, Vector2Int targetSize, bool readsLinear) {
  using enum Rendering::UpscaleAlgorithm;
  auto upscaler = sourceSize == targetSize ? None : UpscaleAlgorithm;
  _passes.clear();

  // Grading can do either FXAA or the Lanczos upscale on the way. FXAA needs sRGB input and comes before any upscale.
  if (FXAAEnabled() && readsLinear) {
    // Grading must write its result out first, because FXAA can't work on linear samples. From 960
    // x 540 to 1920 x 1080 with Lanczos and sharpening, that makes four passes: two at the small
    // size and two at the large one.
    _passes.push_back({&_grading, Plain, sourceSize});
    _passes.push_back({&_antialiasing, 0, sourceSize});
  } else if (FXAAEnabled()) {
    _passes.push_back({&_grading, WithFxaa, sourceSize});
  } else if (upscaler == Lanczos) {
    _passes.push_back({&_grading, WithUpscale, targetSize});
    // Grading has done the scaling, so the block below must not add a second upscale.
    upscaler = None;
  } else {
    _passes.push_back({&_grading, Plain, sourceSize});
  }

  if (upscaler == Lanczos) {
    _passes.push_back({&_lanczosUpscaler, 0, targetSize});
  } else if (upscaler == CatmullRom) {
    // Scales one axis at a time: 960 x 540 becomes 1920 x 540, then 1920 x 1080.
    _passes.push_back({&_catmullRomUpscaler, 0, {targetSize.x, sourceSize.y}});
    _passes.push_back({&_catmullRomUpscaler, 1, targetSize});
  }

  if (SharpFilterEnabled()) _passes.push_back({&_sharpen, 0, targetSize});
}

void PostprocessingController::Finish(RenderTexturePtr image, const RenderTexturePtr& target) {
  static const PropertyId linearInput("LINEAR_INPUT"), preserveAlpha("PRESERVE_ALPHA"), sharpness("_Amount");
  // Only a non-HDR image whose sRGB decoding can be skipped reaches the shaders in sRGB.
  bool readsLinear = image->ColorFormat() == Format::Hdr || !Graphics::CanSkipSrgbDecode();
  _grading.Values().SetSwitch(linearInput, readsLinear);
  _sharpen.Values().SetFloat(sharpness, _runtimeSettings.Sharpness);
  PlanPasses(SizeOf(image), SizeOf(target), readsLinear);

  for (const Pass& pass : _passes) {
    // Compares addresses, so the loop variable must stay a reference: a copy would never match,
    // and the target would stay unwritten.
    bool isLast = &pass == &_passes.back();
    RenderTexturePtr next = isLast ? target : Graphics::Temporary(pass.Size.x, pass.Size.y);
    // Set anew for each pass, since both CatmullRom passes share one material and only the second
    // can be the last.
    pass.Shader->Values().SetSwitch(preserveAlpha, isLast && _runtimeSettings.PreserveAlpha);
    pass.Shader->DrawInto(next, image, pass.Index);
    image = next;
  }
  SetGrading(nullptr);  // releases the bloom texture to the pool
}

}  // namespace Rendering
