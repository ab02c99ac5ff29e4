#pragma once
#include "engine/render/device/GraphicsDevice.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/frame/Frustum.h"

namespace Engine {

/// The sun's shadow map: a depth texture rendered with an orthographic projection along the light.
class ShadowMap {
public:
  explicit ShadowMap(GraphicsDevice& device) : _device(device) {}

  /// Fits the projection to the part of a camera's frustum between two heights.
  void Aim(Vector3 sunForward, const Matrix4& viewProjection, float lowest, float highest);

  /// Whether an object with these bounds may cast a shadow into the camera's view.
  bool MayCastIntoView(const Bounds& box) const;

  /// Renders the casters. `runs` holds each batch's run in the device's ObjectTable.
  void Draw(std::span<const DrawList::Batch> casters, std::span<const ObjectTable::Run> runs, FrameBlock frame);

  /// Transforms world space to shadow map UV and depth, each from 0 to 1.
  Matrix4 ToMap() const;

private:
  void MakeMap();

  static constexpr int Size = 1024;
  static constexpr float MaxDistance = 32;     // metres from the camera; no shadows beyond
  static constexpr float CasterDistance = 60;  // metres towards the sun within which casters are included

  GraphicsDevice& _device;
  DeviceObject _map;
  DeviceObject _framebuffer;
  Matrix4 _view{1};
  Frustum _frustum{Matrix4(1)};  // the camera's
  Vector3 _sunForward = -Up;
  float _lowest = 0;  // height of the lowest visible receiver
};

}  // namespace Engine
