#include "engine/render/StaticMeshes.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

namespace {

/// Metres of ground that are merged, so that the camera can still leave out what it does not see.
constexpr float Stretch = 16;

/// What has to be alike in things that become one.
struct Likeness {
  std::shared_ptr<const Material> Look;
  Vector2Int Ground;
  int Layer;
  bool ReceiveShadows;
  bool CastShadows;
  bool operator==(const Likeness&) const = default;
};

void AddPart(MeshData& sum, const MeshData& part, uint32_t first, uint32_t count, const Matrix4& toSum) {
  Matrix4 normalToSum = glm::transpose(glm::inverse(toSum));
  bool isMirrored = glm::determinant(glm::mat3(toSum)) < 0;
  std::unordered_map<uint32_t, uint32_t> places;  // of the part's vertices in the sum
  auto place = [&](uint32_t vertex) {
    auto [entry, isNew] = places.try_emplace(vertex, static_cast<uint32_t>(sum.Positions.size()));
    if (isNew) {
      sum.Positions.emplace_back(toSum * Vector4(part.Positions[vertex], 1));
      Vector3 normal = part.Normals.empty() ? Up : part.Normals[vertex];
      sum.Normals.push_back(Normalize(Vector3(normalToSum * Vector4(normal, 0))));
      sum.Uvs.push_back(part.Uvs.empty() ? Vector2(0) : part.Uvs[vertex]);
      sum.Colors.push_back(part.Colors.empty() ? Color() : part.Colors[vertex]);
    }
    return entry->second;
  };
  for (uint32_t i = first; i + 2 < first + count; i += 3) {
    sum.Indices.push_back(place(part.Indices[i]));
    sum.Indices.push_back(place(part.Indices[i + (isMirrored ? 2 : 1)]));
    sum.Indices.push_back(place(part.Indices[i + (isMirrored ? 1 : 2)]));
  }
}

}  // namespace

void MergeMeshes(SceneObject& root) { MergeMeshes(root, root.FindAllInChildren<MeshRenderer>()); }

void MergeMeshes(SceneObject& root, std::span<MeshRenderer* const> renderers) {
  std::vector<std::pair<Likeness, MeshData>> merged;
  Matrix4 worldToRoot = glm::inverse(root.GetTransform().ToWorld());
  for (MeshRenderer* renderer : renderers) {
    const MeshFilter* filter = renderer->GetObject().Find<MeshFilter>();
    const Mesh* mesh = filter ? filter->GetMesh() : nullptr;
    // Not IsActive, which is still false while the objects are being created.
    bool isShown = renderer->IsEnabled() && renderer->GetObject().IsActive();
    if (!mesh || !isShown || !renderer->Values.IsEmpty()) continue;

    Vector3 middle = renderer->WorldBounds().Center;
    Matrix4 toRoot = worldToRoot * renderer->GetTransform().ToWorld();
    std::vector<Submesh> parts = mesh->Data().Submeshes;
    if (parts.empty()) parts = {{"", 0, static_cast<uint32_t>(mesh->Data().Indices.size())}};
    for (size_t i = 0; i < parts.size(); i++) {
      Likeness like{renderer->SharedMaterial(i), Vector2Int(glm::floor(Vector2(middle.x, middle.z) / Stretch)),
                    renderer->GetObject().Layer(), renderer->ReceiveShadows, renderer->CastShadows};
      auto same = std::find_if(merged.begin(), merged.end(), [&](auto& entry) { return entry.first == like; });
      if (same == merged.end()) same = merged.insert(merged.end(), {like, {}});
      AddPart(same->second, mesh->Data(), parts[i].First, parts[i].Count, toRoot);
    }
    renderer->SetEnabled(false);
  }

  for (auto& [like, data] : merged) {
    SceneObject& object = SceneObject::Make("Merged", &root.GetTransform());
    object.SetLayer(like.Layer);
    object.Add<MeshFilter>().SetMesh(std::make_unique<Mesh>(std::move(data), "Merged"));
    auto& renderer = object.Add<MeshRenderer>();
    renderer.SetMaterial(like.Look);
    renderer.ReceiveShadows = like.ReceiveShadows;
    renderer.CastShadows = like.CastShadows;
  }
}

}  // namespace Engine
