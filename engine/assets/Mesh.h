#pragma once
#include "engine/assets/PartOf.h"
#include "engine/assets/Revision.h"
#include "engine/base/Color.h"
#include "engine/base/Shapes.h"

namespace Engine {

struct Model;

/// The bones that move one vertex, as indices into the mesh's list of bones, and their weights. The weights sum to 1;
/// an unused slot has weight 0.
struct BoneWeights {
  std::array<uint8_t, 4> Bones{};
  Vector4 Weights{0};
};

/// A bone that moves a mesh: its name in the skeleton, and the matrix from mesh space to bone space in the bind pose.
struct MeshBone {
  std::string Name;
  Matrix4 InverseBind{1};
};

/// A run of a mesh's triangles that is drawn with one material.
struct Submesh {
  std::string Material;  // as the model's file names it
  uint32_t First = 0;    // offset of its first index
  uint32_t Count = 0;
};

/// What a mesh is made of. Lists other than the positions may be empty; those that are not have one entry a vertex.
struct MeshData {
  std::vector<Vector3> Positions;
  std::vector<Vector3> Normals;
  std::vector<Vector2> Uvs;  // (0, 0) is the lower left corner of the texture
  std::vector<Color> Colors;
  std::vector<BoneWeights> Weights;
  std::vector<uint32_t> Indices;   // three a triangle
  std::vector<Submesh> Submeshes;  // without any, all triangles have one material
  std::vector<MeshBone> Bones;
};

/// A triangle mesh for rendering, navigation or collision. The front of a triangle is where the cross product of its
/// edges points. A loaded mesh is shared and read only; to modify one, copy it.
class Mesh {
public:
  Mesh() = default;
  /// Throws when a list does not have one entry a vertex, or when an index or bone does not exist.
  explicit Mesh(MeshData data, std::string name = {});

  const std::string& Name() const { return _name; }
  const MeshData& Data() const { return _data; }
  /// The bounding box of all vertices.
  const Bounds& LocalBounds() const { return _bounds; }
  const Revision& State() const { return _revision; }

  /// Replaces the data. Throws in the same cases as the constructor.
  void SetData(MeshData data);
  /// Moves the vertices. There must be as many as before.
  void SetPositions(std::vector<Vector3> positions);

private:
  std::string _name;
  MeshData _data;
  Bounds _bounds;
  Revision _revision;
};

/// A mesh is loaded by its name in a model's file ("Models/Hero#Body"), or without a name as the first one. Include
/// Model.h to load one.
template <>
struct PartOf<Mesh> {
  using Whole = Model;
  static const Mesh* Find(const Model& model, std::string_view name);
};

/// Smooth vertex normals: the average of the adjacent triangles' normals, weighted by area.
std::vector<Vector3> MakeNormals(const std::vector<Vector3>& positions, const std::vector<uint32_t>& indices);

}  // namespace Engine
