#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Record.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Optional.h"

namespace Engine {

/// Draws a mesh that bones bend: a figure's body, or armour that follows the same skeleton.
class SkinnedMeshRenderer : public Renderer {
public:
  /// The box around the mesh as seen from the root bone.
  Bounds LocalBounds;

  const Mesh* SharedMesh() const { return _mesh.Value(); }
  /// Takes another mesh. Its bones are to be set anew.
  void SetMesh(const Mesh* mesh);

  /// What the local bounds move with; the object itself when none.
  void SetRootBone(Transform* bone) { _rootBone.Value() = bone; }

  /// The bones of the skeleton, in the order of the mesh's own list. Where one is missing or gone, the root stands in.
  const std::vector<Handle<Transform>>& Bones() const { return _bones; }

  /// Takes the bones from below a skeleton's root by their names, so that armour follows another body. Returns whether
  /// all of them were there.
  bool BindTo(Transform& skeleton);

  /// Where a place of the surface, taken by chance, is now, and the direction in which the surface looks there.
  std::optional<std::pair<Vector3, Vector3>> RandomSurfacePoint() const;

  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override;

  RECORD(ReceiveShadows, CastShadows, _materials, _mesh, _rootBone)

protected:
  void Created() override;

private:
  const Transform& Root() const;
  Matrix4 BoneToWorld(size_t index) const;

  Optional<const Mesh*> _mesh;
  Optional<Handle<Transform>> _rootBone;
  std::vector<Handle<Transform>> _bones;
};

}  // namespace Engine
