/*
 * Keeps a mesh's data consistent, with its bounds and revision in step. New data passes Check
 * before it is stored; then the bounds are computed and the revision is renewed, so a cache that
 * compares revisions notices the change. SetPositions does without Check, because an unchanged
 * vertex count keeps the indices and the other lists valid.
 */
#include "engine/assets/Mesh.h"

namespace Engine {

namespace {

void Check(const MeshData& data) {
  size_t count = data.Positions.size();
  for (size_t size : {data.Normals.size(), data.Uvs.size(), data.Colors.size(), data.Weights.size()})
    if (size != 0 && size != count) throw std::invalid_argument("a mesh needs one value for each of its vertices");
  for (uint32_t index : data.Indices)
    if (index >= count) throw std::invalid_argument("a triangle of a mesh names a vertex that does not exist");
  // Comparing Count with what is left after First avoids a 32-bit sum that could wrap around.
  for (const Submesh& part : data.Submeshes)
    if (part.First > data.Indices.size() || part.Count > data.Indices.size() - part.First)
      throw std::invalid_argument("a part of a mesh reaches beyond its triangles");
  // A slot without weight may hold any bone index, so unused slots pass even in a mesh without
  // bones.
  for (const BoneWeights& weights : data.Weights)
    for (int i = 0; i < 4; i++)
      if (weights.Weights[i] > 0 && weights.Bones[i] >= data.Bones.size())
        throw std::invalid_argument("a vertex of a mesh follows a bone that does not exist");
}

Bounds BoundsOf(const std::vector<Vector3>& positions) {
  if (positions.empty()) return {};
  Vector3 least = positions.front();
  Vector3 most = least;
  for (Vector3 position : positions) {
    least = glm::min(least, position);
    most = glm::max(most, position);
  }
  return Bounds::FromCorners(least, most);
}

}  // namespace

Mesh::Mesh(MeshData data, std::string name) : _name(std::move(name)) { SetData(std::move(data)); }

void Mesh::SetData(MeshData data) {
  // Checking before the move leaves the old data in place when it throws.
  Check(data);
  _data = std::move(data);
  _bounds = BoundsOf(_data.Positions);
  _revision.Renew();
}

void Mesh::SetPositions(std::vector<Vector3> positions) {
  if (positions.size() != _data.Positions.size())
    throw std::invalid_argument("moving the vertices of a mesh must not change their number");
  _data.Positions = std::move(positions);
  _bounds = BoundsOf(_data.Positions);
  _revision.Renew();
}

std::vector<Vector3> MakeNormals(const std::vector<Vector3>& positions, const std::vector<uint32_t>& indices) {
  std::vector<Vector3> normals(positions.size(), Vector3(0));
  for (size_t i = 0; i + 2 < indices.size(); i += 3) {
    uint32_t a = indices[i], b = indices[i + 1], c = indices[i + 2];
    // The cross product is as long as twice the triangle's area, so adding it unnormalized gives
    // larger triangles more weight. Indices must be below the number of positions.
    Vector3 normal = glm::cross(positions[b] - positions[a], positions[c] - positions[a]);
    normals[a] += normal;
    normals[b] += normal;
    normals[c] += normal;
  }
  // Small triangles have tiny cross products, which Normalize would take for no direction.
  for (Vector3& normal : normals) {
    float length = glm::length(normal);
    normal = length > 0 ? normal / length : Up;
  }
  return normals;
}

}  // namespace Engine
