#pragma once
#include "engine/assets/Mesh.h"
#include "engine/render/device/DeviceObject.h"

namespace Engine {

/// Caches the vertex and index buffers of meshes on the GPU. A modified mesh is uploaded again when it is next drawn.
class DeviceMeshes {
public:
  struct Buffers {
    uint64_t Revision = 0;
    uint64_t LastUse = 0;
    bool HasWideIndices = false;
    DeviceObject VertexArray;
    DeviceObject Vertices;
    DeviceObject Indices;
  };

  explicit DeviceMeshes(DeviceLifetime lifetime) : _lifetime(std::move(lifetime)) {}

  /// Evicts meshes that have not been drawn for a while.
  void BeginFrame();
  /// Small instanced meshes are repeated in the vertex buffer, because restarting an instance every few vertices is
  /// slow.
  const Buffers& Find(const Mesh& mesh, int repeats = 1);

private:
  void Upload(Buffers& buffers, const Mesh& mesh, int repeats);

  DeviceLifetime _lifetime;
  std::map<std::pair<const Mesh*, int>, Buffers> _cache;  // by mesh and repeat count
  uint64_t _frame = 0;
};

/// Issues one instanced draw call for a range of a mesh's indices.
void DrawInstanced(const DeviceMeshes::Buffers& mesh, uint32_t firstIndex, uint32_t indexCount, int instanceCount);

}  // namespace Engine
