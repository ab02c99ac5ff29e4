#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Record.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Optional.h"

namespace Rendering {

/// Many copies of one small thing, such as tufts of grass.
struct InstancedRendererChunk {
  const Engine::Mesh* Mesh = nullptr;
  std::shared_ptr<const Engine::Material> Material;
  /// Six numbers for each copy: x, y, z, its turn in degrees, its size, and how dark the ground is on which it stands.
  std::vector<float> Instances;
  RECORD(Mesh, Material, Instances)
};

/// Draws thousands of small things without an object for each. They stand still, throw no shadows and are left out
/// where the GraphicsSettings say so, hence nothing that matters may be among them. The land maker writes them.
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
