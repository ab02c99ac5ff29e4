#pragma once
#include "engine/base/Math.h"
#include "engine/render/device/DeviceObject.h"

namespace Engine {

/// The uniform buffer that all shaders share. Its layout must match Include/Frame.glsl.
struct FrameBlock {
  static constexpr size_t MaxPointLights = 32;

  Matrix4 ViewProjection{1};
  Matrix4 ShadowMatrix{1};
  Vector4 CameraPosition{0};
  Vector4 Screen{1};
  Vector4 SunDirection{0, 1, 0, 0};
  Vector4 SunColor{0};
  std::array<Vector4, MaxPointLights> LightPositions{};
  std::array<Vector4, MaxPointLights> LightColors{};
};

}  // namespace Engine
