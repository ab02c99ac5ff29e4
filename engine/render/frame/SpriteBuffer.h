#pragma once
#include "engine/render/device/DeviceObject.h"
#include "engine/render/frame/DrawList.h"

namespace Engine {

/// The GPU vertex and index buffers for all particles, trails and lines of one camera.
class SpriteBuffer {
public:
  explicit SpriteBuffer(DeviceLifetime lifetime) : _lifetime(std::move(lifetime)) {}

  void Upload(std::span<const SpriteVertex> vertices);
  void Draw(uint32_t firstVertex, uint32_t vertexCount);

private:
  void CreateVertexArray();
  void MakeIndices(size_t sprites);

  DeviceLifetime _lifetime;
  DeviceObject _vertexArray;
  DeviceObject _vertices;
  DeviceObject _indices;
  size_t _spriteCapacity = 0;  // quads that the index buffer covers
};

}  // namespace Engine
