/*
 * Poses a mesh by the transforms of its bones. `BindTo`, also used by `Created`, resolves the
 * mesh's bone names to transforms, and bounds, surface points and drawing then read those
 * transforms at each call. After `SetMesh` the bone list is empty, and the root stands in for each
 * bone until `BindTo` is called.
 */
#include "engine/render/SkinnedMeshRenderer.h"

#include "engine/assets/Model.h"
#include "engine/base/Random.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(SkinnedMeshRenderer)

namespace {

/// Depth-first search by name, including the starting transform.
Transform* FindBone(Transform& below, std::string_view name) {
  // If several transforms share the name, the first one on the way down wins.
  if (below.GetObject().Name() == name) return &below;
  for (Transform* child : below.Children())
    if (Transform* found = FindBone(*child, name)) return found;
  return nullptr;
}

}  // namespace

void SkinnedMeshRenderer::Created() {
  if (!_mesh) return;
  // Bounds that were set before creation are kept.
  if (LocalBounds == Bounds()) LocalBounds = _mesh->LocalBounds();
  if (_bones.empty())
    BindTo(_rootBone ? *_rootBone : GetTransform().Parent() ? *GetTransform().Parent() : GetTransform());
}

void SkinnedMeshRenderer::SetMesh(const Mesh* mesh) {
  _mesh = mesh;
  _bones.clear();
  LocalBounds = mesh ? mesh->LocalBounds() : Bounds();
}

bool SkinnedMeshRenderer::BindTo(Transform& skeleton) {
  _bones.clear();
  if (!_mesh) return false;
  bool isComplete = true;
  for (const MeshBone& bone : _mesh->Data().Bones) {
    // A bone that is not found still takes a slot, so that positions here match the bone indices
    // in the mesh.
    _bones.push_back(FindBone(skeleton, bone.Name));
    isComplete &= bool(_bones.back());
  }
  return isComplete;
}

const Transform& SkinnedMeshRenderer::Root() const { return _rootBone ? *_rootBone : GetTransform(); }

Bounds SkinnedMeshRenderer::WorldBounds() const { return LocalBounds.Transformed(Root().ToWorld()); }

Matrix4 SkinnedMeshRenderer::BoneToWorld(size_t index) const {
  const Transform* bone = index < _bones.size() ? _bones[index].Get() : nullptr;
  // `InverseBind` takes a vertex from mesh space to the bone's space, and the bone's transform
  // takes it on to the world. The fallback to the root applies no `InverseBind`.
  return bone ? bone->ToWorld() * _mesh->Data().Bones[index].InverseBind : Root().ToWorld();
}

std::optional<std::pair<Vector3, Vector3>> SkinnedMeshRenderer::RandomSurfacePoint() const {
  if (!IsActive() || !_mesh || _mesh->Data().Indices.empty()) return {};
  const MeshData& data = _mesh->Data();
  // Drawn from the index list, so vertices shared by several triangles come up more often and
  // unused ones not at all.
  uint32_t vertex = data.Indices[Random::Range(0, static_cast<int>(data.Indices.size()))];
  // Starts at zero because the bone matrices are summed by weight: with weights 0.75 and 0.25,
  // three quarters come from the first bone.
  Matrix4 toWorld(0);
  if (data.Weights.empty() || data.Bones.empty())
    toWorld = GetTransform().ToWorld();
  else
    for (int i = 0; i < 4; i++)
      if (float weight = data.Weights[vertex].Weights[i]; weight > 0)
        toWorld += BoneToWorld(data.Weights[vertex].Bones[i]) * weight;
  Vector3 normal = data.Normals.empty() ? Up : data.Normals[vertex];
  // The fourth component 1 applies the translation to the position; 0 keeps it out of the normal.
  return std::pair{Vector3(toWorld * Vector4(data.Positions[vertex], 1)),
                   Normalize(Vector3(toWorld * Vector4(normal, 0)))};
}

void SkinnedMeshRenderer::Collect(DrawList& list) const {
  if (!_mesh) return;
  const std::vector<MeshBone>& bones = _mesh->Data().Bones;
  if (bones.empty()) return list.AddMesh(*_mesh, GetTransform().ToWorld());

  static std::vector<Matrix4> pose;  // reused to avoid allocations
  pose.clear();
  for (size_t i = 0; i < bones.size(); i++) pose.push_back(BoneToWorld(i));
  list.AddMesh(*_mesh, pose);
}

}  // namespace Engine
