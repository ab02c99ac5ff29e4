#pragma once
#include "engine/render/device/GraphicsDevice.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/frame/Frustum.h"

namespace Engine {

/// The view of the sun: how far from it the nearest things are. What lies behind them is in their shadow.
class ShadowMap {
public:
  explicit ShadowMap(GraphicsDevice& device) : _device(device) {}

  /// Turns the map to the part of the world that a camera sees between two heights.
  void Aim(Vector3 sunForward, const Matrix4& viewProjection, float lowest, float highest);

  /// Whether something in this box may throw a shadow into the picture.
  bool MayCastIntoView(const Bounds& box) const;

  /// Draws the casters, whose objects stand at these places in the device's table.
  void Draw(std::span<const DrawList::Batch> casters, std::span<const ObjectTable::Run> runs, FrameBlock frame);

  /// From the world to places on the map and depths, each from 0 to 1.
  Matrix4 ToMap() const;

private:
  void MakeMap();

  static constexpr int Size = 1024;
  static constexpr float MaxDistance = 32;     // metres from the camera; farther things have no shadow
  static constexpr float CasterDistance = 60;  // metres towards the sun in which casters are still found

  GraphicsDevice& _device;
  DeviceObject _map;
  DeviceObject _framebuffer;
  Matrix4 _view{1};
  Frustum _frustum{Matrix4(1)};  // by the camera
  Vector3 _sunForward = -Up;
  float _lowest = 0;  // height on which shadows are seen
};

}  // namespace Engine
