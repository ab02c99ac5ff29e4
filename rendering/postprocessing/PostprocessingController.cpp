#include "rendering/postprocessing/PostprocessingController.h"

#include "engine/scene/PartField.h"

namespace Rendering {

DESCRIBE(PostprocessingController)

namespace {

using Format = RenderTexture::Format;

/// How the grading reads the picture.
enum GradingPass { Plain, Smooth, Enlarged };

/// The share of the picture's size at which something is blurred.
float Downscale(float size) { return std::clamp(1 - size, 0.01f, 1.0f); }

}  // namespace

void PostprocessingController::Created() {
  _camera = &GetObject().Get<Camera>();
  if (_settings) _own = *_settings;
}

void PostprocessingController::Enabled() {
  _camera->AfterOpaque.push_back(&_ambientOcclusion);
  _camera->Chain.push_back(this);
}

void PostprocessingController::Disabled() {
  std::erase(_camera->AfterOpaque, &_ambientOcclusion);
  std::erase(_camera->Chain, this);
  _camera->HighRange = _camera->DepthTexture = false;
  _camera->RenderScale = 1;
}

bool PostprocessingController::Prepare(Camera& camera) {
  camera.HighRange = BloomEnabled();
  camera.DepthTexture = SSAOSupported || DepthOfFieldEnabled();
  camera.RenderScale = RenderScale;
  _ambientOcclusion.SetEnabled(_own.EnableSSAO && SSAOSupported, _own);
  return _grading.IsThere();
}

void PostprocessingController::Draw(Camera& camera, const Picture& source, const Picture& target) {
  Picture picture = ApplyDoF(camera, ApplyChromaticAberration(source));
  SetGrading(MakeBloom(picture));
  SetVignette();
  Finish(picture, target);
}

Picture PostprocessingController::ApplyChromaticAberration(const Picture& source) {
  static const PropertyId power("_Power"), amount("_ChromaticAberration");
  if (!_own.ChromaticAberration || !ChromaticAberrationSupported || !_chromaticAberration.IsThere()) return source;
  _chromaticAberration.Values().SetFloat(power, _own.ChromaticAberrationPower);
  _chromaticAberration.Values().SetFloat(amount, _own.ChromaticAberrationAmount);
  return _chromaticAberration.Draw(source, SizeOf(source), source->Colors());
}

Picture PostprocessingController::ApplyDoF(const Camera& camera, const Picture& source) {
  static const PropertyId debug("DOF_DEBUG"), eyeDepth("_EyeDepth"), targetDistance("_TargetDistance"),
      depthOfField("_DepthOfField"), softness("_Softness"), blurredTexture("_BlurredTex"), maskTexture("_MaskTex");
  if (!DepthOfFieldEnabled()) return source;
  MaterialValues& values = _dof.Values();
  values.SetSwitch(debug, _own.DepthOfFieldDebug);
  values.SetVector(eyeDepth, EyeDepth(camera));
  values.SetFloat(targetDistance, _own.DepthOfFieldTargetDistance);
  values.SetFloat(depthOfField, _own.DepthOfField);
  values.SetFloat(softness, _own.DepthOfFieldSoftness);
  Picture mask = _dof.Draw(source, Scaled(SizeOf(source), Downscale(_own.DepthOfFieldBlurSize)), source->Colors(), 0);
  Picture blurred = _blurs.Apply(_own.DepthOfFieldBlurType, mask, _own.DepthOfFieldKernelSize);
  values.SetTexture(blurredTexture, Texture(blurred));
  values.SetTexture(maskTexture, Texture(mask));
  Picture result = _dof.Draw(source, SizeOf(source), source->Colors(), 1);
  values.Remove(blurredTexture);
  values.Remove(maskTexture);
  return result;
}

Picture PostprocessingController::MakeBloom(const Picture& source) {
  static const PropertyId threshold("_Threshold");
  if (!BloomEnabled()) return nullptr;
  _bloom.Values().SetFloat(threshold, _own.BloomThreshold);
  Picture bright = _bloom.Draw(source, Scaled(SizeOf(source), Downscale(_own.BloomSize)), source->Colors());
  return _blurs.Apply(_own.BloomBlurType, bright, _own.BloomKernelSize);
}

void PostprocessingController::SetGrading(const Picture& bloom) {
  static const PropertyId hasBloom("BLOOM"), bloomTexture("_BloomBlur"), exposure("_Exposure"), aces("ACES"),
      hasTable("LUT"), table("_LUT");
  MaterialValues& values = _grading.Values();
  values.SetSwitch(hasBloom, bloom != nullptr);
  values.SetTexture(bloomTexture, Texture(bloom));
  values.SetFloat(exposure, _own.BloomExposure);
  values.SetSwitch(aces, _own.ACES);
  values.SetSwitch(hasTable, _own.Lut != nullptr);
  values.SetTexture(table, _own.Lut);
}

void PostprocessingController::SetVignette() {
  static const PropertyId isOn("VIGNETTE"), color("_VignetteColor"), texture("_VignetteTex"), radius("_VignetteRadius"),
      textureFade("_TexFade");
  constexpr float visible = 1 / 255.0f;
  MaterialValues& values = _grading.Values();
  bool showsTexture = _own.VignetteTexture && _own.VignetteTextureFade >= visible;
  values.SetSwitch(isOn, _own.EnableVignette && (showsTexture || _own.VignetteColor.A >= visible));
  values.SetColor(color, _own.VignetteColor);
  values.SetTexture(texture, _own.VignetteTexture);
  values.SetFloat(radius, 0.7f - 0.5f * Clamp01(_own.VignetteSize));
  values.SetFloat(textureFade, _own.VignetteTextureFade);
}

void PostprocessingController::PlanPasses(Vector2Int sourceSize, Vector2Int targetSize, bool readsLinear) {
  using enum Rendering::UpscaleAlgorithm;
  auto upscaler = sourceSize == targetSize ? None : UpscaleAlgorithm;
  _passes.clear();

  // Grading can do either FXAA or the Lanczos upscale on the way. FXAA needs sRGB input and comes before any upscale.
  if (FXAAEnabled() && readsLinear) {
    _passes.push_back({&_grading, Plain, sourceSize});
    _passes.push_back({&_antialiasing, 0, sourceSize});
  } else if (FXAAEnabled()) {
    _passes.push_back({&_grading, Smooth, sourceSize});
  } else if (upscaler == Lanczos) {
    _passes.push_back({&_grading, Enlarged, targetSize});
    upscaler = None;
  } else {
    _passes.push_back({&_grading, Plain, sourceSize});
  }

  if (upscaler == Lanczos) {
    _passes.push_back({&_lanczosUpscaler, 0, targetSize});
  } else if (upscaler == CatmullRom) {
    _passes.push_back({&_catmullRomUpscaler, 0, {targetSize.x, sourceSize.y}});
    _passes.push_back({&_catmullRomUpscaler, 1, targetSize});
  }

  if (SharpFilterEnabled()) _passes.push_back({&_sharper, 0, targetSize});
}

void PostprocessingController::Finish(Picture picture, const Picture& target) {
  static const PropertyId isLight("LIGHT"), preserveAlpha("PRESERVE_ALPHA"), sharpness("_Amount");
  bool readsLinear = picture->Colors() == Format::BrightLight || !Graphics::CanReadWritten();
  _grading.Values().SetSwitch(isLight, readsLinear);
  _sharper.Values().SetFloat(sharpness, _own.Sharpness);
  PlanPasses(SizeOf(picture), SizeOf(target), readsLinear);

  for (const Pass& pass : _passes) {
    bool isLast = &pass == &_passes.back();
    Picture next = isLast ? target : Graphics::Temporary(pass.Size.x, pass.Size.y);
    pass.Shader->Values().SetSwitch(preserveAlpha, isLast && _own.PreserveAlpha);
    pass.Shader->DrawInto(next, picture, pass.Index);
    picture = next;
  }
  SetGrading(nullptr);  // or the glow would keep its place in the pool
}

}  // namespace Rendering
