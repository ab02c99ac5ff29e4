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

void PostprocessingController::Finish(Picture picture, const Picture& target) {
  static const PropertyId isLight("LIGHT"), preserveAlpha("PRESERVE_ALPHA"), sharpness("_Amount");
  // Edges are smoothed in the colours of the screen. Where the light can be read so, grading does it on the way.
  bool readsLight = picture->Colors() == Format::BrightLight || !Graphics::CanReadWritten();
  bool enlarges = UpscaleAlgorithm != Rendering::UpscaleAlgorithm::None && SizeOf(picture) != SizeOf(target);
  bool isLanczos = enlarges && UpscaleAlgorithm == Rendering::UpscaleAlgorithm::Lanczos;
  GradingPass grading = FXAAEnabled() && !readsLight ? Smooth : isLanczos && !FXAAEnabled() ? Enlarged : Plain;
  bool smoothsLater = FXAAEnabled() && grading != Smooth;
  bool enlargesLater = enlarges && grading != Enlarged;
  bool sharpens = SharpFilterEnabled();

  Vector2Int size = grading == Enlarged ? SizeOf(target) : SizeOf(picture);
  auto draw = [&](Effect& effect, bool isLast, int pass = 0) {
    effect.Values().SetSwitch(preserveAlpha, isLast && _own.PreserveAlpha);
    Picture next = isLast ? target : Graphics::Temporary(size.x, size.y);
    effect.DrawInto(next, picture, pass);
    picture = next;
  };
  _grading.Values().SetSwitch(isLight, readsLight);
  draw(_grading, !smoothsLater && !enlargesLater && !sharpens, grading);
  if (smoothsLater) draw(_antialiasing, !enlargesLater && !sharpens);
  if (enlargesLater) {
    if (!isLanczos) {
      size.x = target->Width();
      draw(_catmullRomUpscaler, false, 0);
    }
    size = SizeOf(target);
    draw(isLanczos ? _lanczosUpscaler : _catmullRomUpscaler, !sharpens, isLanczos ? 0 : 1);
  }
  _sharper.Values().SetFloat(sharpness, _own.Sharpness);
  if (sharpens) draw(_sharper, true);
  SetGrading(nullptr);  // or the glow would keep its place in the pool
}

}  // namespace Rendering
