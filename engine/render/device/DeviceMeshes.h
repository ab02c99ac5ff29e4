#pragma once
#include "engine/assets/Mesh.h"
#include "engine/render/device/DeviceObject.h"

namespace Engine {

/// The device's copies of meshes. A mesh that was written is sent anew when it is next drawn.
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

  /// Gives back meshes that nobody has drawn for a while.
  void BeginFrame();
  /// What is drawn in great numbers stands there several times, since beginning anew after few corners is slow.
  const Buffers& Find(const Mesh& mesh, int repeats = 1);

private:
  void Upload(Buffers& buffers, const Mesh& mesh, int repeats);

  DeviceLifetime _lifetime;
  std::map<std::pair<const Mesh*, int>, Buffers> _cache;  // by how many times it stands there
  uint64_t _frame = 0;
};

/// Draws a run of a mesh's triangles as often as there are objects.
void DrawInstanced(const DeviceMeshes::Buffers& mesh, uint32_t firstIndex, uint32_t indexCount, int instanceCount);

}  // namespace Engine
