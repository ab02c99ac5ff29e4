#pragma once
#include "engine/assets/TextureData.h"
#include "engine/base/Color.h"
#include "engine/base/Record.h"

namespace Rendering {

/// The filter that scales a reduced-resolution image up to the screen. None means bilinear.
enum class UpscaleAlgorithm { None, CatmullRom, Lanczos };
enum class BlurType { Kawase, DualFilter };
enum class SSAOQuality { Low, Medium, High };

/// A scene's post-processing as the artist wants it: a settings asset, referenced by the scene's
/// PostprocessingController. PostprocessingSettingsController decides what the device can afford.
struct PostprocessingSettings {
  const TextureData* Lut = nullptr;  // colour grading lookup table; the art maker bakes it from a .grade file
  bool ACES = false;                 // ACES tone mapping in place of the lookup table

  bool EnableBloom = false;
  float BloomSize = 0.75f;  // 0: blurred at full resolution, 1: at a hundredth of it
  float BloomExposure = 0.5f;
  float BloomThreshold = 0.1f;  // only brighter pixels bloom; non-emissive surfaces reach 1 at most
  int BloomKernelSize = 2;      // blur iterations
  BlurType BloomBlurType = BlurType::Kawase;

  bool ChromaticAberration = false;
  float ChromaticAberrationAmount = 100;
  float ChromaticAberrationPower = 2;

  bool EnableSSAO = false;
  Rendering::SSAOQuality SSAOQuality = Rendering::SSAOQuality::Low;
  float SSAORadius = 0.25f;
  float SSAOPower = 1.1f;
  float SSAOIntensity = 1;
  bool SSAODebug = false;

  bool EnableDepthOfField = false;
  float DepthOfFieldTargetDistance = 0;  // metres from the camera
  float DepthOfField = 0;                // metres in front of and behind it that stay in focus
  int DepthOfFieldKernelSize = 5;
  BlurType DepthOfFieldBlurType = BlurType::Kawase;
  float DepthOfFieldBlurSize = 0.5f;
  float DepthOfFieldSoftness = 0;  // metres from there to full blur
  bool DepthOfFieldDebug = false;

  bool EnableSharpFilter = false;

  bool EnableVignette = false;
  float VignetteSize = 0.5f;
  Color VignetteColor{0, 0, 0, 0};
  const TextureData* VignetteTexture = nullptr;
  float VignetteTextureFade = 1;

  float Sharpness = 1;
  bool EnableFXAA = false;
  bool PreserveAlpha = false;  // for a camera whose image is shown in the UI

  RECORD(Lut, ACES, EnableBloom, BloomSize, BloomExposure, BloomThreshold, BloomKernelSize, BloomBlurType,
         ChromaticAberration, ChromaticAberrationAmount, ChromaticAberrationPower, EnableSSAO, SSAOQuality, SSAORadius,
         SSAOPower, SSAOIntensity, SSAODebug, EnableDepthOfField, DepthOfFieldTargetDistance, DepthOfField,
         DepthOfFieldKernelSize, DepthOfFieldBlurType, DepthOfFieldBlurSize, DepthOfFieldSoftness, DepthOfFieldDebug,
         EnableSharpFilter, EnableVignette, VignetteSize, VignetteColor, VignetteTexture, VignetteTextureFade,
         Sharpness, EnableFXAA, PreserveAlpha)
};

}  // namespace Rendering
