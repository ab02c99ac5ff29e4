#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Record.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Optional.h"

namespace Rendering {

/// The instances of one small mesh, such as a tuft of grass.
struct InstancedRendererChunk {
  const Engine::Mesh* Mesh = nullptr;
  std::shared_ptr<const Engine::Material> Material;
  /// Six numbers per instance: x, y, z, yaw in degrees, scale, and the shade of the ground below it.
  std::vector<float> Instances;
  RECORD(Mesh, Material, Instances)
};

/// Draws thousands of small static meshes with GPU instancing, without a scene object for each. They cast no shadows
/// and GraphicsSettings can turn them off, so they must be purely decorative. The land maker generates them.
class InstancedRenderer : public Renderer {
public:
  // Authoring inputs, like _mesh and _material: not read at run time.
  Optional<Handle<Transform>> RenderersRoot;
  bool GatherButton = false;

  void SetChunks(std::vector<InstancedRendererChunk> chunks);

  Bounds WorldBounds() const override { return _bounds; }
  void Collect(DrawList& list) const override;

  RECORD(_mesh, _material, RenderersRoot, _chunks, GatherButton)

protected:
  void Created() override { PlaceInstances(); }

private:
  void PlaceInstances();

  Optional<const Mesh*> _mesh;
  std::shared_ptr<const Material> _material;
  std::vector<InstancedRendererChunk> _chunks;
  std::vector<std::vector<MeshInstance>> _instances;  // of each chunk
  Bounds _bounds;
};

}  // namespace Rendering
