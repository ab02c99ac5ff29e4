#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Record.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Optional.h"

namespace Engine {

/// Draws a skinned mesh: a character's body, or armour that follows the same skeleton.
class SkinnedMeshRenderer : public Renderer {
public:
  /// The bounding box in the root bone's space.
  Bounds LocalBounds;

  const Mesh* SharedMesh() const { return _mesh.Value(); }
  /// Clears the bones: call `BindTo` afterwards.
  void SetMesh(const Mesh* mesh);

  /// The transform that `LocalBounds` is relative to; null for the object's own.
  void SetRootBone(Transform* bone) { _rootBone.Value() = bone; }

  /// In the order of the mesh's bone list. The root replaces a bone that is missing or destroyed.
  const std::vector<Handle<Transform>>& Bones() const { return _bones; }

  /// Looks up the bones by name below a skeleton's root, so that armour can follow another body. Returns whether all
  /// were found.
  bool BindTo(Transform& skeleton);

  /// The world position and normal of a random vertex in the current pose.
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
