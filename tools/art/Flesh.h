#pragma once
#include "Mesh.h"

namespace Art {

/// One signed distance shape: a ball or ellipsoid, a rounded cone between two points, or a rounded box.
struct Shape {
  enum Kind { Ball, Cone, Box };

  Kind Type = Ball;
  int Bone = 0;
  Vector3 Start{0}, End{0};  // Ball and Box are centred on Start
  Vector3 Size{0.1f};        // half sizes; of a Cone the radius at Start and at End
  Quaternion Turn{1, 0, 0, 0};
  float Round = 0;
  float Blend = 0.02f;  // how far it blends into the others
  bool Carve = false;   // is subtracted instead

  float Distance(Vector3 point) const;
};

/// A smooth union of signed distance shapes, turned into a mesh. Each shape's bone gets the skin weights near it.
class Flesh {
public:
  std::vector<Shape> Shapes;
  LinearColor Tint{1};
  float Softness = 0.06f;  // within this distance two bones share the skin
  float Cell = 0.02f;      // finest detail
  size_t Triangles = 200;
  bool Sharp = false;  // keeps every tip of hair and fur

  Mesh Build() const;

private:
  float Distance(Vector3 point) const;
  Vector3 Normal(Vector3 point) const;
  void Skin(Vertex& vertex) const;
  Mesh Wrap() const;
  void Relax(Mesh& mesh) const;
};

}  // namespace Art
