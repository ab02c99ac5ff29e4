#pragma once
#include "engine/render/device/GraphicsDevice.h"
#include "engine/render/OverlayMesh.h"

namespace Engine {

/// Draws the UI meshes. Their buffers are cached on the GPU until they change.
class OverlayPainter {
public:
  explicit OverlayPainter(GraphicsDevice& device) : _device(device) {}

  void SetMeshes(std::vector<const OverlayMesh*> meshes);
  void Paint(const RenderTexture& screen);

private:
  struct Buffers {
    uint64_t Revision = 0;
    DeviceObject VertexArray;
    DeviceObject Vertices;
    DeviceObject Indices;
  };
  void Upload(Buffers& buffers, const OverlayMesh& mesh);

  GraphicsDevice& _device;
  std::vector<const OverlayMesh*> _meshes;
  std::unordered_map<const OverlayMesh*, Buffers> _cache;
  MaterialValues _overrides;  // of the current batch
};

}  // namespace Engine
