#pragma once
#include "Source.h"

namespace Art {

struct Vertex {
  Vector3 Position{0};
  Vector3 Normal{0, 1, 0};
  LinearColor Tint{1};
  float Glow = 0;  // emission, as a fraction of its colour
  float Bare = 0;  // how much of the ground is trodden bare
  std::array<uint8_t, 4> Bones{};
  std::array<float, 4> Weights{1, 0, 0, 0};
};

/// Triangles whose front is where the cross product of their edges points.
struct Mesh {
  std::string Name;
  Vector3 Pivot{0};  // the game rotates it around this point, such as a hinge
  std::vector<Vertex> Vertices;
  std::vector<uint32_t> Triangles;

  void Append(const Mesh& other);
  /// Vertex normals from the faces; edges sharper than the angle stay hard, by splitting vertices.
  void ComputeNormals(float creaseDegrees);
  /// Smooth normals for a mesh whose faces share vertices. Vertex indices don't change.
  void SmoothNormals();
  /// Halves long edges until none is longer, so that shade and colour can change along a large face.
  void Refine(float longest);
  /// Removes the triangles whose vertex positions match the predicate.
  void Remove(const std::function<bool(const std::array<Vector3, 3>&)>& isUnwanted);
  Vector3 FaceNormal(size_t triangle) const;
};

}  // namespace Art
