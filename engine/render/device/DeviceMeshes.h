#pragma once
#include "engine/assets/Mesh.h"
#include "engine/render/device/DeviceObject.h"

namespace Engine {

/// The device's copies of meshes. A mesh that was written is sent anew when it is next drawn.
class DeviceMeshes {
public:
  struct Copy {
    uint64_t Revision = 0;
    uint64_t LastUse = 0;
    bool HasWideIndices = false;
    DeviceObject Layout;
    DeviceObject Vertices;
    DeviceObject Indices;
  };

  explicit DeviceMeshes(DeviceLife life) : _life(std::move(life)) {}

  /// Gives back meshes that nobody has drawn for a while.
  void BeginFrame();
  /// What is drawn in great numbers stands there several times, since beginning anew after few corners is slow.
  const Copy& Find(const Mesh& mesh, int times = 1);

private:
  void Send(Copy& copy, const Mesh& mesh, int times);

  DeviceLife _life;
  std::map<std::pair<const Mesh*, int>, Copy> _copies;  // by how many times it stands there
  uint64_t _frame = 0;
};

/// Draws a run of a mesh's triangles as often as there are objects.
void DrawCopies(const DeviceMeshes::Copy& mesh, uint32_t firstIndex, uint32_t indexCount, int objects);

}  // namespace Engine
