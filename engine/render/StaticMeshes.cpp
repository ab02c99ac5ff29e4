/*
 * Merges submeshes that can be drawn together into new child objects of a root. The first pass
 * groups the geometry by `MergeKey`, converts it to the root's space and disables the source
 * renderers. The second pass makes one object per group and restores the key's layer, material and
 * shadow settings on it. Vertices are copied, so later changes to a source mesh or transform do
 * not show.
 */
#include "engine/render/StaticMeshes.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

namespace {

/// Meshes are merged per grid cell of this many metres, so that frustum culling still works.
constexpr float CellSize = 16;

/// Submeshes with equal keys are merged into one mesh.
struct MergeKey {
  std::shared_ptr<const Engine::Material> Material;
  Vector2Int Cell;
  int Layer;
  bool ReceiveShadows;
  bool CastShadows;
  bool operator==(const MergeKey&) const = default;
};

void AppendSubmesh(MeshData& merged, const MeshData& source, uint32_t first, uint32_t count, const Matrix4& toMerged) {
  // The inverse transpose keeps normals perpendicular to surfaces under uneven scaling. With x
  // scaled by 2, the normal (1, 1, 0) becomes (0.5, 1, 0) before it is normalized.
  Matrix4 normalToMerged = glm::transpose(glm::inverse(toMerged));
  // Mirroring reverses the winding of triangles. Swapping their second and third corners below
  // turns it back, so that front faces stay front faces.
  bool isMirrored = glm::determinant(glm::mat3(toMerged)) < 0;
  std::unordered_map<uint32_t, uint32_t> remapped;  // source vertex index to merged vertex index
  auto remap = [&](uint32_t vertex) {
    // The current vertex count is the index that a new vertex will get, so it is read before the
    // arrays grow. The map lives for one call: submeshes do not share vertices.
    auto [entry, isNew] = remapped.try_emplace(vertex, static_cast<uint32_t>(merged.Positions.size()));
    if (isNew) {
      merged.Positions.emplace_back(toMerged * Vector4(source.Positions[vertex], 1));
      // Attributes that the source lacks get defaults, because sources with and without them may
      // end up in the same mesh and its arrays must stay equally long.
      Vector3 normal = source.Normals.empty() ? Up : source.Normals[vertex];
      merged.Normals.push_back(Normalize(Vector3(normalToMerged * Vector4(normal, 0))));
      merged.Uvs.push_back(source.Uvs.empty() ? Vector2(0) : source.Uvs[vertex]);
      merged.Colors.push_back(source.Colors.empty() ? Color() : source.Colors[vertex]);
    }
    return entry->second;
  };
  // Leftover indices that form no whole triangle are skipped: a count of 7 gives two triangles.
  for (uint32_t i = first; i + 2 < first + count; i += 3) {
    merged.Indices.push_back(remap(source.Indices[i]));
    merged.Indices.push_back(remap(source.Indices[i + (isMirrored ? 2 : 1)]));
    merged.Indices.push_back(remap(source.Indices[i + (isMirrored ? 1 : 2)]));
  }
}

}  // namespace

void MergeMeshes(SceneObject& root) { MergeMeshes(root, root.FindAllInChildren<MeshRenderer>()); }

void MergeMeshes(SceneObject& root, std::span<MeshRenderer* const> renderers) {
  std::vector<std::pair<MergeKey, MeshData>> merged;
  Matrix4 worldToRoot = glm::inverse(root.GetTransform().ToWorld());
  for (MeshRenderer* renderer : renderers) {
    const MeshFilter* filter = renderer->GetObject().Find<MeshFilter>();
    const Mesh* mesh = filter ? filter->GetMesh() : nullptr;
    // Not IsActive, which is still false while the objects are being created.
    bool isShown = renderer->IsEnabled() && renderer->GetObject().IsActive();
    // A renderer with its own shader values stays separate, since the key does not carry them and
    // merging would lose them.
    if (!mesh || !isShown || !renderer->Values.IsEmpty()) continue;

    Vector3 center = renderer->WorldBounds().Center;
    Matrix4 toRoot = worldToRoot * renderer->GetTransform().ToWorld();
    std::vector<Submesh> submeshes = mesh->Data().Submeshes;
    // A mesh without submeshes is treated as a single one that spans all indices.
    if (submeshes.empty()) submeshes = {{"", 0, static_cast<uint32_t>(mesh->Data().Indices.size())}};
    for (size_t i = 0; i < submeshes.size(); i++) {
      // The centre of the bounds picks the cell for the whole renderer, however large it is: x =
      // 20 and z = -3 give cell (1, -1).
      MergeKey key{renderer->SharedMaterial(i), Vector2Int(glm::floor(Vector2(center.x, center.z) / CellSize)),
                   renderer->GetObject().Layer(), renderer->ReceiveShadows, renderer->CastShadows};
      auto same = std::find_if(merged.begin(), merged.end(), [&](auto& entry) { return entry.first == key; });
      if (same == merged.end()) same = merged.insert(merged.end(), {key, {}});
      AppendSubmesh(same->second, mesh->Data(), submeshes[i].First, submeshes[i].Count, toRoot);
    }
    // Otherwise the geometry would be drawn twice. It also makes a second merge pass over this
    // renderer.
    renderer->SetEnabled(false);
  }

  for (auto& [key, data] : merged) {
    SceneObject& object = SceneObject::Make("Merged", &root.GetTransform());
    object.SetLayer(key.Layer);
    object.Add<MeshFilter>().SetMesh(std::make_unique<Mesh>(std::move(data), "Merged"));
    auto& renderer = object.Add<MeshRenderer>();
    renderer.SetMaterial(key.Material);
    renderer.ReceiveShadows = key.ReceiveShadows;
    renderer.CastShadows = key.CastShadows;
  }
}

}  // namespace Engine
