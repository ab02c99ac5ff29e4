#pragma once
#include "engine/render/device/GraphicsDevice.h"
#include "engine/render/OverlayMesh.h"

namespace Engine {

/// Draws the user interface. Triangles that did not change stay on the device.
class OverlayPainter {
public:
  explicit OverlayPainter(GraphicsDevice& device) : _device(device) {}

  void SetMeshes(std::vector<const OverlayMesh*> meshes);
  void Paint(const RenderTexture& screen);

private:
  struct Copy {
    uint64_t Revision = 0;
    DeviceObject Layout;
    DeviceObject Vertices;
    DeviceObject Indices;
  };
  void Send(Copy& copy, const OverlayMesh& mesh);

  GraphicsDevice& _device;
  std::vector<const OverlayMesh*> _meshes;
  std::unordered_map<const OverlayMesh*, Copy> _copies;
  MaterialValues _own;  // of the batch that is being drawn
};

}  // namespace Engine
