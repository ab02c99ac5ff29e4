#pragma once
#include "engine/assets/TextureData.h"
#include "engine/base/Color.h"
#include "engine/base/Record.h"

namespace Rendering {

/// How a picture that was drawn small comes to the size of the screen.
enum class UpscaleAlgorithm { None, CatmullRom, Lanczos };
enum class BlurType { Kawase, DualFilter };
enum class SSAOQuality { Low, Medium, High };

/// What the art wants the picture of a scene to look like: a settings asset, named by the scene's
/// PostprocessingController. Whether the device can afford it is decided elsewhere.
struct PostprocessingSettings {
  const TextureData* Lut = nullptr;  // the scene's colours for all colours; the art maker paints it from a .grade
  bool ACES = false;                 // in place of it, a curve that keeps bright colours apart

  bool EnableBloom = false;
  float BloomSize = 0.75f;  // 0: reckoned in the size of the picture, 1: in its hundredth part
  float BloomExposure = 0.5f;
  float BloomThreshold = 0.1f;  // only what is brighter glows; surfaces in plain light reach 1 at most
  int BloomKernelSize = 2;      // rounds of the blur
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
  float DepthOfField = 0;                // metres before and behind it that are sharp, too
  int DepthOfFieldKernelSize = 5;
  BlurType DepthOfFieldBlurType = BlurType::Kawase;
  float DepthOfFieldBlurSize = 0.5f;
  float DepthOfFieldSoftness = 0;  // metres from there until all is blurred
  bool DepthOfFieldDebug = false;

  bool EnableSharpFilter = false;

  bool EnableVignette = false;
  float VignetteSize = 0.5f;
  Color VignetteColor{0, 0, 0, 0};
  const TextureData* VignetteTexture = nullptr;
  float VignetteTextureFade = 1;

  float Sharpness = 1;
  bool EnableFXAA = false;
  bool PreserveAlpha = false;  // for a camera whose picture goes into a window

  RECORD(Lut, ACES, EnableBloom, BloomSize, BloomExposure, BloomThreshold, BloomKernelSize, BloomBlurType,
         ChromaticAberration, ChromaticAberrationAmount, ChromaticAberrationPower, EnableSSAO, SSAOQuality, SSAORadius,
         SSAOPower, SSAOIntensity, SSAODebug, EnableDepthOfField, DepthOfFieldTargetDistance, DepthOfField,
         DepthOfFieldKernelSize, DepthOfFieldBlurType, DepthOfFieldBlurSize, DepthOfFieldSoftness, DepthOfFieldDebug,
         EnableSharpFilter, EnableVignette, VignetteSize, VignetteColor, VignetteTexture, VignetteTextureFade,
         Sharpness, EnableFXAA, PreserveAlpha)
};

}  // namespace Rendering
