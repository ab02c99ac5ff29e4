/*
 * Builds one Mesh from the primitives of a glTF mesh. ReadPart converts a primitive to the
 * engine's axes, winding and texture origin, and Append joins it to the vertices gathered so far
 * and shifts its indices. Each primitive becomes a submesh with its own material name. The skin
 * supplies the bones last, and the Mesh constructor checks the result.
 */
#include "engine/assets/gltf/GltfMesh.h"

#include "engine/assets/gltf/Mirror.h"

namespace Engine {

namespace {

std::vector<Color> ReadColors(const tinygltf::Model& file, const GltfValues& values, int accessor) {
  std::vector<Color> colors;
  if (file.accessors.at(accessor).type == TINYGLTF_TYPE_VEC3)
    for (Vector3 color : values.As<Vector3>(accessor)) colors.push_back({color.x, color.y, color.z, 1});
  else
    for (Vector4 color : values.As<Vector4>(accessor)) colors.push_back(Color::FromVector(color));
  return colors;
}

std::vector<BoneWeights> ReadWeights(const GltfValues& values, int joints, int shares) {
  std::vector<uint32_t> bones = values.Integers(joints, 4);
  std::vector<Vector4> weights = values.As<Vector4>(shares);
  // Integers gives a flat list, four bone indices for each vertex.
  if (bones.size() != weights.size() * 4) throw std::runtime_error("bones and weights do not match");
  std::vector<BoneWeights> list(weights.size());
  for (size_t vertex = 0; vertex < list.size(); vertex++) {
    Vector4 weight = glm::max(weights[vertex], Vector4(0));
    float sum = weight.x + weight.y + weight.z + weight.w;
    // Scales the weights to a sum of 1, so (2, 1, 1, 0) becomes (0.5, 0.25, 0.25, 0). A vertex
    // without any weight follows the bone in its first slot entirely.
    list[vertex].Weights = sum > 0 ? weight / sum : Vector4(1, 0, 0, 0);
    for (int i = 0; i < 4; i++) {
      uint32_t bone = bones[vertex * 4 + i];
      if (bone > std::numeric_limits<uint8_t>::max()) throw std::runtime_error("a mesh can follow 256 bones at most");
      list[vertex].Bones[i] = static_cast<uint8_t>(bone);
    }
  }
  return list;
}

MeshData ReadPart(const tinygltf::Model& file, const tinygltf::Primitive& part) {
  if (part.mode != TINYGLTF_MODE_TRIANGLES) throw std::runtime_error("only triangles can be drawn");
  GltfValues values(file);
  MeshData data;
  auto whenGiven = [&](const char* name, auto read) {
    if (auto found = part.attributes.find(name); found != part.attributes.end()) read(found->second);
  };

  // Positions must be read first: the indices are made from their number when the file has none,
  // and checked against it.
  whenGiven("POSITION", [&](int list) {
    for (Vector3 position : values.As<Vector3>(list)) data.Positions.push_back(Mirror(position));
  });
  if (part.indices >= 0)
    data.Indices = values.Integers(part.indices, 1);
  else
    for (uint32_t i = 0; i < data.Positions.size(); i++) data.Indices.push_back(i);
  if (data.Indices.size() % 3 != 0) throw std::runtime_error("a triangle lacks a corner");
  // This can't wait for the check in Mesh, because MakeNormals uses the indices to access
  // positions before that.
  if (std::ranges::any_of(data.Indices, [&](uint32_t index) { return index >= data.Positions.size(); }))
    throw std::runtime_error("a triangle names a vertex that does not exist");
  // Mirroring reversed the winding order.
  for (size_t i = 0; i < data.Indices.size(); i += 3) std::swap(data.Indices[i + 1], data.Indices[i + 2]);

  whenGiven("NORMAL", [&](int list) {
    for (Vector3 normal : values.As<Vector3>(list)) data.Normals.push_back(Mirror(normal));
  });
  whenGiven("TEXCOORD_0", [&](int list) {
    // In glTF, v = 0 is the top of the texture; here it is the bottom.
    for (Vector2 uv : values.As<Vector2>(list)) data.Uvs.push_back({uv.x, 1 - uv.y});
  });
  whenGiven("COLOR_0", [&](int list) { data.Colors = ReadColors(file, values, list); });
  whenGiven("JOINTS_0", [&](int joints) {
    // Weights are read when both attributes exist, since one means nothing without the other.
    whenGiven("WEIGHTS_0", [&](int shares) { data.Weights = ReadWeights(values, joints, shares); });
  });
  return data;
}

/// Appends one primitive's values of an attribute. Where only some primitives have it, the other vertices get a neutral
/// value.
template <class T>
void Join(std::vector<T>& whole, const std::vector<T>& part, size_t before, size_t added, const T& other) {
  if (whole.empty() && part.empty()) return;
  // Fills up the vertices of earlier primitives, then those of this one if it lacks the attribute.
  // If 3 vertices without colors precede 4 with them, the list grows to 3 neutral entries and then
  // to 7. An attribute that no primitive has stays an empty list.
  whole.resize(before, other);
  whole.insert(whole.end(), part.begin(), part.end());
  whole.resize(before + added, other);
}

void Append(MeshData& whole, MeshData part) {
  // Made here from the part's own indices, after ReadPart has corrected the winding that decides
  // where they point. Otherwise Join could fill the gap with Up.
  if (part.Normals.empty()) part.Normals = MakeNormals(part.Positions, part.Indices);
  // Taken before the positions are joined, which changes the size. It is also the offset of the
  // new indices: after 3 vertices, index 0 becomes 3.
  size_t before = whole.Positions.size();
  size_t added = part.Positions.size();
  Join(whole.Positions, part.Positions, before, added, {});
  Join(whole.Normals, part.Normals, before, added, Up);
  Join(whole.Uvs, part.Uvs, before, added, {});
  Join(whole.Colors, part.Colors, before, added, {});
  Join(whole.Weights, part.Weights, before, added, {{}, {1, 0, 0, 0}});
  for (uint32_t index : part.Indices) whole.Indices.push_back(static_cast<uint32_t>(before) + index);
}

}  // namespace

Mesh ReadGltfMesh(const tinygltf::Model& file, const tinygltf::Mesh& mesh, const tinygltf::Skin* skin) {
  MeshData data;
  for (const tinygltf::Primitive& part : mesh.primitives) {
    uint32_t first = static_cast<uint32_t>(data.Indices.size());
    Append(data, ReadPart(file, part));
    data.Submeshes.push_back({part.material >= 0 ? file.materials.at(part.material).name : std::string(), first,
                              static_cast<uint32_t>(data.Indices.size()) - first});
  }
  if (skin) {
    // The bones keep the order of the skin's joints, because the vertices refer to them by that
    // position. Without matrices in the file, the identity remains.
    for (int joint : skin->joints) data.Bones.push_back({file.nodes.at(joint).name, Matrix4(1)});
    if (skin->inverseBindMatrices >= 0) {
      std::vector<Matrix4> matrices = GltfValues(file).As<Matrix4>(skin->inverseBindMatrices);
      for (size_t i = 0; i < data.Bones.size(); i++) data.Bones[i].InverseBind = Mirror(matrices.at(i));
    }
  } else {
    // Without a skin there are no bones, and weights that name one would make the Mesh constructor
    // throw.
    data.Weights.clear();
  }
  return Mesh(std::move(data), mesh.name);
}

}  // namespace Engine
