/*
 * Defines the quality presets, applies them and picks one for a device. `ChooseLevel` starts from
 * the highest level and takes one off for each weakness of the device. `ApplyLevel` looks the
 * preset up with `ValuesOf` and copies it into global settings, so it overwrites whatever was set
 * there before. Changes to single settings therefore have to follow it.
 */
#include "rendering/GraphicsLevel.h"

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/base/ReadNumber.h"
#include "engine/platform/Application.h"
#include "rendering/GraphicsSettings.h"

namespace Rendering {

namespace {

/// The number after the first "-" in an operating system's description, or 0.
int ApiNumber(std::string_view system) {
  size_t dash = system.find('-');
  // For "Android OS 13 / API-33 (X)" the three characters after the dash are "33 ", which are
  // trimmed to "33".
  std::string_view text = system.substr(dash == system.npos ? 0 : dash + 1).substr(0, 3);
  while (text.starts_with(' ')) text.remove_prefix(1);
  while (text.ends_with(' ')) text.remove_suffix(1);
  return ReadNumber<int>(text).value_or(0);
}

}  // namespace

// The presets are static constants, so the returned reference stays valid.
const GraphicsLevelValues& ValuesOf(GraphicsLevel level) {
  // The only preset with the upscaler, which goes with the smallest render scale.
  static constexpr GraphicsLevelValues low{
      .ShaderGlobalMaximumLOD = 100,
      .PixelLightCount = 0,
      .Shadows = ShadowQuality::Off,
      .AnisotropicFiltering = AnisotropicFiltering::Off,
      .SkinWeights = 1,
      .TargetFrameRate = 30,
      .EnableEnvironmentInstancing = false,
      .EnableBloom = false,
      .EnableSSAO = false,
      .EnableFXAA = false,
      .EnableDoF = false,
      .UseUpscaler = true,
      .EnableSharpFilter = false,
      .RenderScale = 0.4f,
  };
  // Adds instancing, bloom and one pixel light to the low preset, but still no shadows.
  static constexpr GraphicsLevelValues medium{
      .ShaderGlobalMaximumLOD = 200,
      .PixelLightCount = 1,
      .Shadows = ShadowQuality::Off,
      .AnisotropicFiltering = AnisotropicFiltering::On,
      .SkinWeights = 2,
      .TargetFrameRate = 30,
      .EnableEnvironmentInstancing = true,
      .EnableBloom = true,
      .EnableSSAO = false,
      .EnableFXAA = false,
      .EnableDoF = false,
      .UseUpscaler = false,
      .EnableSharpFilter = false,
      .RenderScale = 0.5f,
  };
  // The only preset with shadows, depth of field, FXAA and the sharp filter. The target frame rate
  // is the same in all three.
  static constexpr GraphicsLevelValues high{
      .ShaderGlobalMaximumLOD = 200,
      .PixelLightCount = 2,
      .Shadows = ShadowQuality::Hard,
      .AnisotropicFiltering = AnisotropicFiltering::On,
      .SkinWeights = 2,
      .TargetFrameRate = 30,
      .EnableEnvironmentInstancing = true,
      .EnableBloom = true,
      .EnableSSAO = false,
      .EnableFXAA = true,
      .EnableDoF = true,
      .UseUpscaler = false,
      .EnableSharpFilter = true,
      .RenderScale = 0.7f,
  };
  // Any value other than low and medium gets the high preset.
  return level == GraphicsLevel::Low ? low : level == GraphicsLevel::Medium ? medium : high;
}

void ApplyLevel(GraphicsLevel level) {
  const GraphicsLevelValues& values = ValuesOf(level);
  Quality::ShaderDetail = values.ShaderGlobalMaximumLOD;
  Quality::PixelLightCount = values.PixelLightCount;
  Quality::Shadows = values.Shadows;
  Quality::Anisotropy = values.AnisotropicFiltering;
  Quality::SkinWeights = values.SkinWeights;
  Application::SetTargetFrameRate(values.TargetFrameRate);
  GraphicsSettings::EnableEnvironmentInstancing = values.EnableEnvironmentInstancing;
  GraphicsSettings::EnableBloom = values.EnableBloom;
  GraphicsSettings::EnableSSAO = values.EnableSSAO;
  GraphicsSettings::EnableDoF = values.EnableDoF;
  GraphicsSettings::EnableFXAA = values.EnableFXAA;
  GraphicsSettings::UseUpscaler = values.UseUpscaler;
  GraphicsSettings::EnableSharpFilter = values.EnableSharpFilter;
  GraphicsSettings::RenderScale = values.RenderScale;
  // Stored as well as applied, because `GraphicsService` sets the frame rate from it again at each
  // world update.
  GraphicsSettings::FPS = values.TargetFrameRate;
}

GraphicsLevel ChooseLevel(const DeviceFacts& device) {
  bool isDesktop = device.Family == SystemFamily::Linux || device.Family == SystemFamily::Windows;
  // Desktop systems are never old, whatever number their description holds. Elsewhere an
  // unreadable number counts as 0 and so as old.
  bool isOld = !isDesktop && ApiNumber(device.System) < 30;
  bool hasLowMemory = device.MemoryMegabytes < 4000;
  bool hasLowShaders = device.ShaderLevel < 45;
  // An old system and a software rasterizer together cost one level, not two. An old device with
  // 3000 MB and shader level 50 gets 2 - 1 - 1 = 0, which is low. With low shaders too the sum is
  // -1, which is raised to 0.
  auto level = static_cast<GraphicsLevel>(std::max(2 - (isOld || device.IsSoftware) - hasLowMemory - hasLowShaders, 0));
  auto word = [](bool isTrue) { return isTrue ? "True" : "False"; };
  Log::Info("OldOS: {}, LowRam:{}, LowShaderLevel:{}, ResultLevel:{}", word(isOld), word(hasLowMemory),
            word(hasLowShaders), EnumName(level));
  return level;
}

}  // namespace Rendering
