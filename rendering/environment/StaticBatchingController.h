#pragma once
#include "engine/render/MeshRenderer.h"

namespace Rendering {

/// Merges the meshes of each chunk when it is created, so that a level of many static pieces needs few draw calls.
/// Renderers with a lightmap or other values of their own are left as they are.
///
/// No scene or template of the game uses it.
class StaticBatchingController : public Component {
public:
  /// Renderers that are merged with each other and with no others.
  struct Chunk {
    std::string InspectorName;
    std::vector<Handle<MeshRenderer>> Renderers;
    RECORD(InspectorName, Renderers)
  };

  // Authoring inputs, not read at run time.
  bool DrawGizmos = false;
  bool GatherButton = false;
  bool GenerateDebugMeshesButton = false;

  RECORD(_chunks, _chunkSize, DrawGizmos, GatherButton, GenerateDebugMeshesButton)

protected:
  void Created() override;

private:
  std::vector<Chunk> _chunks;
  float _chunkSize = 15;  // metres; an authoring input too
};

}  // namespace Rendering
