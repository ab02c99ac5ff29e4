#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/frame/DrawList.h"

namespace Engine {

/// The corners of all particles, trails and lines of one picture on the device.
class SpriteBuffer {
public:
  explicit SpriteBuffer(DeviceLife life) : _life(std::move(life)) {}

  void Send(std::span<const SpriteVertex> corners);
  void Draw(uint32_t firstCorner, uint32_t cornerCount);

private:
  void MakeLayout();
  void MakeIndices(size_t sprites);

  DeviceLife _life;
  DeviceObject _layout;
  DeviceObject _corners;
  DeviceObject _indices;
  size_t _sprites = 0;  // for which there are indices
};

}  // namespace Engine
