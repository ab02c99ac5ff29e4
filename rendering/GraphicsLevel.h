#pragma once
#include "engine/platform/Device.h"
#include "engine/render/Quality.h"

namespace Rendering {

/// A graphics quality preset. Stored as its number.
enum class GraphicsLevel { Low, Medium, High };

/// The settings of one level.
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

/// Applies a level to the engine's `Quality` and to GraphicsSettings.
void ApplyLevel(GraphicsLevel level);

/// The device properties from which the default level is chosen.
struct DeviceFacts {
  std::string_view System;  // has the API level after the first "-", as on Android
  SystemFamily Family;
  int MemoryMegabytes;
  int ShaderLevel;
  bool IsSoftware = false;  // a software rasterizer runs in place of a GPU
};

/// The level that suits a device. Logs the reasons.
GraphicsLevel ChooseLevel(const DeviceFacts& device);

}  // namespace Rendering
