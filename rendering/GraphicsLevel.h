#pragma once
#include "engine/platform/Device.h"
#include "engine/render/Quality.h"

namespace Rendering {

/// How much a device can draw. Stored by its number.
enum class GraphicsLevel { Low, Medium, High };

/// Everything that a level decides.
struct GraphicsLevelValues {
  int ShaderGlobalMaximumLOD;
  int PixelLightCount;
  ShadowQuality Shadows;
  Engine::AnisotropicFiltering AnisotropicFiltering;
  int SkinWeights;
  int TargetFrameRate;
  bool EnableEnvironmentInstancing;
  bool EnableBloom;
  bool EnableSSAO;
  bool EnableFXAA;
  bool EnableDoF;
  bool UseUpscaler;
  bool EnableSharpFilter;
  float RenderScale;
};

const GraphicsLevelValues& ValuesOf(GraphicsLevel level);

/// Sets the engine's quality and the GraphicsSettings to a level.
void ApplyLevel(GraphicsLevel level);

/// What a device says of itself.
struct DeviceFacts {
  std::string_view System;  // names the API's number behind the first "-", as Android does
  SystemFamily Family;
  int MemoryMegabytes;
  int ShaderLevel;
};

/// The level that suits a device. The log says why.
GraphicsLevel ChooseLevel(const DeviceFacts& device);

}  // namespace Rendering
