#pragma once
#include "engine/assets/Mesh.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Engine {

/// Draws a mesh that bones bend: a figure's body, or armour that follows the same skeleton.
class SkinnedMeshRenderer : public Renderer {
public:
  const Mesh* SharedMesh = nullptr;

  /// What the local bounds move with; the object itself when none.
  Handle<Transform> RootBone;
  /// The skeleton's bones in the order of the mesh's own list. A bone that is gone leaves its vertices with the root.
  std::vector<Handle<Transform>> Bones;

  /// Takes the bones of these names from below a transform, so that a piece of armour follows another skeleton.
  /// Returns whether all of them were there.
  bool BindTo(Transform& skeleton);

  /// The box around the mesh as seen from the root bone.
  Bounds LocalBounds;

  Bounds WorldBounds() const override;
  void Collect(DrawList& list) const override;
};

}  // namespace Engine
